/*
 * Holds the state of a rich text field and prepares the properties of its editor. The value keeps
 * plain text and HTML together: the text is counted against the length limits, the HTML is
 * displayed. `limitsOf` supplies these limits both to the field's own check and to the editor, so
 * the two agree.
 */
import { countVisible } from '../../../editor/visibleText'
import { writtenFrom, type Written } from '../../../editor/written'
import { usePage } from '../../../page/pageInterface'
import type { FieldRule } from '../../../records/fieldRules'
import type { CompAttr } from '../../../records/nodes'
import { getCompAttrI18n, getI18nText, staticI18n } from '../../../texts'
import { uploadPlace } from '../../../uploads/uploadPlace'
import type { NodeProps } from '../../nodeProps'
import { chosenValue } from '../chosenValue'
import { defaultOf } from '../settings'
import { useField } from '../useField'

interface TextValue {
  detail?: Partial<Written>
}

const defaultHeight = 120

/**
 * The label is inserted by a function because `replace` would otherwise interpret sequences such
 * as `$&` in it.
 */
const tooLong = (compAttr: CompAttr) =>
  getI18nText(staticI18n.tooManyWords).replace('{1}', () => getCompAttrI18n(compAttr, 'label'))

/** The limits and messages from the field's own settings. Empty if the field is bound to a data field. */
function ownLimits({ ruleType, customDetail }: CompAttr) {
  if (ruleType !== 'customDetail') return {}
  // The messages are found by position: the second rule belongs to the maximum, the third to the
  // minimum. Reordering the stored rules would swap them.
  const { maxLength, minLength, rules = [] } = customDetail ?? {}
  const messageOf = (rule?: FieldRule) => getI18nText(rule?.messageI18n, rule?.message)
  return {
    most: Number(maxLength) || undefined,
    least: Number(minLength) || undefined,
    tooLong: messageOf(rules[1]),
    tooShort: messageOf(rules[2]),
  }
}

/** The effective length limits with their messages. The field's own settings take precedence. */
function limitsOf(compAttr: CompAttr) {
  const own = ownLimits(compAttr)
  // An own limit of zero or none counts as unset, so `textCount` applies. Without either, the
  // length is unlimited.
  return {
    most: own.most ?? (Number(compAttr.textCount) || undefined),
    least: own.least ?? 0,
    tooLong: own.tooLong || tooLong(compAttr),
    tooShort: own.tooShort || getI18nText(staticI18n.tooFewWords),
  }
}

/** The default text: from the settings, or else from `value`. */
function startText(compAttr: CompAttr): TextValue | undefined {
  // The first candidate with any HTML wins, so an empty configured default falls through to
  // `value`.
  const detail = [defaultOf(compAttr), compAttr.value].map(writtenFrom).find(({ html }) => html)
  return detail && { detail }
}

/** Text with formatting and pictures. */
export function useRichTextField(props: Readonly<NodeProps>) {
  const page = usePage()
  function faultOf({ detail }: TextValue = {}) {
    const limits = limitsOf(props.compData.compAttr)
    // With limits of 5 and 200, a count of 201 is too long and 3 is too short, while 0 passes: an
    // empty text is not a matter of length.
    const count = countVisible(detail?.text)
    if (limits.most && count > limits.most) return limits.tooLong
    return count && count < limits.least ? limits.tooShort : undefined
  }
  const field = useField(props, chosenValue(faultOf, startText))
  return {
    ...field,
    html: (): string => (field.value() as TextValue | undefined)?.detail?.html ?? '',
    // Copies just the two stored properties, so nothing else from the editor ends up in the value.
    take: ({ text, html }: Written) => field.write({ detail: { text, html } }),
    editorProps: () => {
      const { toolbar, editorHeight } = field.attributes()
      const { most, least, tooLong: long, tooShort: short } = limitsOf(field.attributes())
      // Read once, so that the messages and the `correct` flag describe the same state.
      const isCorrect = field.fault() === undefined
      return {
        toolbars: toolbar as string[] | undefined,
        height: Number(editorHeight) || defaultHeight,
        maxLen: most,
        minLen: least,
        // If the field already shows an error, the editor does not repeat it.
        maxLengthErrorMsg: isCorrect ? long : undefined,
        minLengthErrorMsg: isCorrect ? short : undefined,
        operator: field.editType() === 'disabled' ? ('disabled' as const) : ('edit' as const),
        correct: isCorrect,
        appId: uploadPlace(page).appId,
      }
    },
  }
}
export type RichTextField = ReturnType<typeof useRichTextField>
