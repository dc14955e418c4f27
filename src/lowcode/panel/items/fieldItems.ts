import type { ParamRow } from '../../records/params'

/** A child field of a list or record. */
export interface FieldItem extends Pick<ParamRow, 'id' | 'dataType' | 'attrVals' | 'defaultValue'> {
  name: string
  code: string
  description?: string
  children?: FieldItem[]
}

/** Labels for parameters and for variables. */
export const itemWords = [
  {
    kind: '参数',
    example: '设置参数名称，建议使用英文，如id，type等',
    about: '参数描述信息，了解参数对象作用',
  },
  {
    kind: '变量',
    example: '设置变量名称，建议使用英文，如id，type等',
    about: '变量描述信息，了解变量对象作用',
  },
] as const
export type ObjType = 0 | 1

export const holdsItems = ({ dataType = '' }: FieldItem) => ['ARRAY', 'OBJECT'].includes(dataType)

const logicalOptions = [
  { code: 'true', label: '是' },
  { code: 'false', label: '否' },
]
const typeSettings: Record<string, object> = {
  LOGICAL: { options: logicalOptions },
  DATE: { format: 'YEAR_MONTH_DAY_HOUR_MINUTE_SECOND' },
  TIME: { format: 'HOUR_MINUTE_SECOND' },
}

/** Changes the type of a field and removes settings that no longer apply. */
export function withDataType(item: FieldItem, dataType: string): FieldItem {
  if (dataType === 'CHECK') return { ...item, dataType, defaultValue: '' }
  if (holdsItems({ ...item, dataType })) return { ...item, dataType, children: [] }
  const { defaultValue: _, children: __, attrVals: ___, ...rest } = item
  const attrVals = typeSettings[dataType]
  return { ...rest, dataType, ...(attrVals && { attrVals: structuredClone(attrVals) }) }
}

/** Cleans a name, because formulas and servers use it. */
export const withName = (item: FieldItem, typed: string): FieldItem => {
  const name = typed.replace(/[^a-z0-9]/gi, '').slice(0, 40)
  return { ...item, name, code: name }
}
