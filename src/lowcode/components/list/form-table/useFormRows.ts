import { shallowRef, watch } from 'vue'
import { pageData, usePage } from '../../../page/pageInterface'
import type { FormRow, FormTableAttr } from '../../../records/formTables'
import { compNames } from '../../../records/nodes'
import { say } from '../../../service/words'
import { getCompAttrI18n, getI18nText } from '../../../texts'
import { follow } from '../../../values/paths'
import { placeOf, type NodeProps } from '../../nodeProps'
import { newsOf } from '../../newsOf'
import { useStoredValue } from '../../useStoredValue'
import { getDefaultValue } from './defaultValue'
import {
  contentOf,
  formData2saasData,
  newRowKey,
  numbered,
  saasData2formData,
  withoutRepeats,
} from './storedRows'
import { columnsForTable } from './columns'
import { formTableTexts } from './texts'

const warn = (message: string) => say(message, { type: 'warning' })

/**
 * The rows of a form table. They are stored in the page's data with their column sums. Actions can change them there.
 */
export function useFormRows(props: Readonly<NodeProps>) {
  const page = usePage()
  const { stored, write, enter, doer, isDesigned } = useStoredValue(props)
  const attributes = () => props.compData.compAttr as FormTableAttr
  const columns = () => attributes().columns ?? []
  const entersLast = () => attributes().insertPosition === 'down'
  const rows = shallowRef<readonly FormRow[]>([])

  function stageOf() {
    const { belongto, parentUid = '', stageIndex = 0 } = props.layoutInfo ?? {}
    if (belongto !== compNames.stage) return {}
    const currentStageId = follow(page.saasData, [parentUid, 'code', stageIndex, 'id'])
    return { currentStageIndex: Number(stageIndex), currentStageId }
  }

  /** The value written last by this table, to ignore its own changes. */
  let ownValue: unknown
  function saveSaasData(next: readonly FormRow[], save = write) {
    rows.value = numbered(next)
    ownValue = formData2saasData(rows.value, columns(), stageOf())
    save(ownValue)
  }

  const data = (row: Readonly<Record<string, unknown>>) => pageData(page, row)
  /** Cells are filled in order, because conditions of later columns can use the defaults of earlier ones. */
  function newCells() {
    const cells: Record<string, unknown> = {}
    for (const column of columnsForTable(attributes()))
      cells[column.key] = getDefaultValue(column, attributes().type, () => data(cells))
    return cells
  }

  let isWarned = false
  /** Applies the maximum number of rows and removes duplicates from rows written by an action. */
  function takeWritten(before: readonly FormRow[], written: readonly FormRow[]) {
    const most = Number(attributes().maxNumberOfRows) || 0
    if (most && written.length > most) {
      if (!isWarned)
        setTimeout(() => {
          isWarned = false
          warn(attributes().messageOverLimitForMaxNumberOfRows ?? '')
        }, 500)
      isWarned = true
      return written.slice(0, most)
    }
    if (attributes().type !== 'mixed' || written.length === before.length) return written
    const kept = withoutRepeats(written, columns(), entersLast())
    if (kept.length < written.length) warn(getI18nText(formTableTexts.contentExitI18n))
    return kept
  }

  const isNews = newsOf(page, props)
  const tell = () =>
    void props.trigFunc('change', props.compData.actionModel, { ...placeOf(props), doer: doer() })

  /** False until the first saved rows are loaded. Those are not limited or filtered. */
  let isLoaded = false
  function takeStored(value: unknown) {
    if (value !== undefined && value === ownValue) return
    const written = saasData2formData(value, columns())
    const isMixed = attributes().type === 'mixed'
    // Actions may write only some cells. The others get their default values.
    const whole = isMixed ? written.map(row => ({ ...newCells(), ...row })) : written
    saveSaasData(isLoaded ? takeWritten(rows.value, whole) : whole)
    isLoaded ||= value !== undefined
    if (isNews(contentOf(rows.value))) tell()
  }
  if (!isDesigned) watch(stored, takeStored, { immediate: true })

  function change(next: readonly FormRow[]) {
    isLoaded = true
    saveSaasData(next, enter)
    isNews(contentOf(next))
    tell()
  }

  /** Checks the maximum number of rows and shows a message if it is reached. */
  function hasRoom() {
    const most = Number(attributes().maxNumberOfRows) || 0
    if (!most || rows.value.length < most) return true
    warn(getCompAttrI18n(attributes(), 'messageOverLimitForMaxNumberOfRows'))
    return false
  }

  return {
    rows,
    stored,
    data,
    isDesigned,
    /** From now on, rows written by actions count as new, even if no saved rows were loaded. */
    begin: () => void (isLoaded = true),
    add() {
      if (!hasRoom()) return undefined
      const row: FormRow = { ...newCells(), action: null, value: null, key: newRowKey(), serialNumber: '' }
      change(entersLast() ? [...rows.value, row] : [row, ...rows.value])
      return row.key
    },
    setCell(key: string, column: string, value: unknown) {
      const row = rows.value.find(one => one.key === key)
      if (!row || row[column] === value) return
      change(rows.value.map(one => (one === row ? { ...row, [column]: value } : one)))
    },
    remove: (row: FormRow) => change(rows.value.filter(({ key }) => key !== row.key)),
    copy(row: FormRow) {
      if (hasRoom())
        change(rows.value.flatMap(one => (one.key === row.key ? [one, { ...one, key: newRowKey() }] : [one])))
    },
    swap(one: string, other: string) {
      const [first, second] = [one, other].map(key => rows.value.find(row => row.key === key))
      if (first && second)
        change(rows.value.map(row => (row === first ? second : row === second ? first : row)))
    },
  }
}
