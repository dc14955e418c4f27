import { isPreview } from '../../service/statusHandlers'
import { say } from '../../service/words'
import { getCompAttrI18n, getI18nText, staticI18n } from '../../texts'
import { pickerText } from '../../pickers/texts'
import type { NodeProps } from '../nodeProps'
import { choiceOf, chosenValue, recordsOf } from './chosenValue'
import { useField } from './useField'

interface ChosenRecord {
  id?: string
  [field: string]: unknown
}

interface Kind {
  isSeveral: () => boolean
  /** The key of the text to show. */
  showField: () => string
  /** Identifies a record for comparison. By default all fields are compared. */
  markOf?: (record: ChosenRecord) => unknown
  /** True while names are loading. */
  isLooking?: () => boolean
}

/** A field whose value is chosen in a picker: people, departments or records of a data object. */
export function useRecordsField(
  props: Readonly<NodeProps>,
  { isSeveral, showField, markOf, isLooking = () => false }: Kind,
) {
  const kind = chosenValue()
  const field = useField(props, {
    ...kind,
    ...(markOf && { comparable: value => recordsOf(value).map(markOf).join() }),
  })
  const records = () => recordsOf<ChosenRecord>(field.value())
  /** If a record has no name, its id is shown. */
  const textOf = (record: ChosenRecord) => String(record[showField()] || (isLooking() ? '' : record.id) || '')

  const ownPrompt = () => getCompAttrI18n(field.attributes(), 'placeholder')

  function write(next: readonly object[]) {
    field.write(choiceOf(next, isSeveral()))
    if (field.fault() !== undefined) field.check()
  }

  return {
    ...field,
    isSeveral,
    records,
    write,
    complete: (next: readonly object[]) => field.complete(choiceOf(next, isSeveral())),
    textOf,
    text: () => records().map(textOf).filter(Boolean).join('，'),
    prompt: () => ownPrompt() || getI18nText(staticI18n.choose),
    /** Only a configured placeholder. Without one, the button of the field says what to do. */
    ownPrompt: () => (records().length ? '' : ownPrompt()),
    clear: () => write([]),
    remove: (record: ChosenRecord) => write(records().filter(other => other !== record)),
    /** Whether the picker may open. In a preview nothing can be chosen. */
    mayChoose() {
      if (isPreview()) say(pickerText('previewIsForbidSelectData'))
      return !isPreview() && field.editType() === 'edit'
    },
  }
}
export type RecordsField = ReturnType<typeof useRecordsField>
