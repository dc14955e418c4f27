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
  /** The field of a record that is shown. */
  showField: () => string
  /** Two choices are the same if these are; without it, if all their fields are. */
  markOf?: (record: ChosenRecord) => unknown
  /** Names are on their way. */
  isLooking?: () => boolean
}

/** A field whose value is chosen elsewhere: people, departments, records of a data object. */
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
  /** A record that could not be found is still chosen. */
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
    /** Several records have a box that needs no words, unless somebody has written some. */
    ownPrompt: () => (records().length ? '' : ownPrompt()),
    clear: () => write([]),
    remove: (record: ChosenRecord) => write(records().filter(other => other !== record)),
    /** Pages that are only tried choose nothing. */
    mayChoose() {
      if (isPreview()) say(pickerText('previewIsForbidSelectData'))
      return !isPreview() && field.editType() === 'edit'
    },
  }
}
export type RecordsField = ReturnType<typeof useRecordsField>
