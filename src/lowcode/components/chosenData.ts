import type { DataRow } from './definition'

/** An interface that a component calls at run time. */
export interface CalledInterface {
  reqMethod: 'get' | 'post'
  reqUri: string
  operatorType: 1
}

export const calls = (reqMethod: CalledInterface['reqMethod'], ...paths: string[]): CalledInterface[] =>
  paths.map(reqUri => ({ reqMethod, reqUri, operatorType: 1 }))

/** Describes the data of a field with one chosen record. */
export const oneRecord = (label: string, fields: readonly DataRow[]): DataRow[] => [
  { code: 'detail', label, dataType: 'OBJECT', children: [...fields] },
]

/** Describes the data of a field with several chosen records: the records and their ids. */
export const severalRecords = (name: string, fields: readonly DataRow[]): DataRow[] => [
  {
    code: 'detail',
    label: `${name}集合`,
    dataType: 'ARRAY',
    children: [{ code: 'detailItem', label: `${name}详情`, dataType: 'OBJECT', children: [...fields] }],
  },
  { code: 'ids', label: `${name}id集合`, dataType: 'SHORT_TEXT' },
]

/** Describes fields by their codes: a label, and the type unless it is a short text. */
export const fieldsOf = (fields: Record<string, string | [label: string, dataType: string]>): DataRow[] =>
  Object.entries(fields).map(([code, field]) => {
    const [label, dataType] = typeof field === 'string' ? [field, 'SHORT_TEXT'] : field
    return { code, label, dataType }
  })
