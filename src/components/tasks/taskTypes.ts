/** What tasks are filtered by. `value` holds the business types of a choice; "0" stands for all. */
const taskTypeColumns = [
  { value: '0', text: 'lkh.105209' },
  { value: '8,13', text: 'lkh.107848' },
  { value: '1', text: 'lkh.105055' },
  { value: '2', text: 'lkh.105075' },
  { value: '5', text: 'lkh.105124' },
  { value: '6,12', text: 'lkh.107948' },
  { value: '3', text: 'lkh.203103' },
  { value: '7', text: 'lkh.105212' },
  { value: '4', text: 'lkh.105051' },
  { value: '9', text: 'lkh.203050' },
] as const
export type TaskTypeColumn = (typeof taskTypeColumns)[number]

/** Codes that stand for several types. */
const asked: Record<string, string> = { 6: '6,12', 8: '8,13', 3: '3,7' }
const offered: Record<string, string[]> = { 6: ['6,12'], 8: ['8,13'], 3: ['3', '7'] }

/** The page may be limited to some types: a code each, in a list or one behind the other. */
export function limitedTypes(type: unknown): { studyType: string; columns: readonly TaskTypeColumn[] } {
  const codes = (Array.isArray(type) ? type.map(String) : [...String(type ?? '')]).filter(code =>
    /\d/.test(code),
  )
  if (!codes.length) return { studyType: '0', columns: taskTypeColumns }
  const values = ['0', ...codes.flatMap(code => offered[code] ?? [code])]
  return {
    studyType: codes.map(code => asked[code] ?? code).join(','),
    columns: taskTypeColumns.filter(({ value }) => values.includes(value)),
  }
}

/** The kind of a task, in the words of the choice that it belongs to. */
export const typeTextOf = (businessType: number) =>
  taskTypeColumns.find(({ value }) => value.split(',').includes(String(businessType)))?.text ??
  taskTypeColumns[0].text
