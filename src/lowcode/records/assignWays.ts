import { assignTypes } from './params'

export interface WayOption {
  value: number
  label: string
}
const way = (value: number, label: string): WayOption => ({ value, label })

const fixed = way(assignTypes.fixed, '赋固定值')
const reference = way(assignTypes.reference, '赋动态值')
const empty = way(assignTypes.empty, '赋空值')

const plainWays = [fixed, reference, empty]
const listWays = [
  reference,
  empty,
  way(assignTypes.fromList, '由列表生成'),
  way(assignTypes.listBefore, '在前面加入列表'),
  way(assignTypes.childrenBefore, '在前面加入子项'),
  way(assignTypes.updateItems, '更新子项'),
  way(assignTypes.deleteItems, '删除子项'),
]

/** The ways to assign a value of this type. A record without a way is assigned field by field. */
export function assignWayOptions(dataType?: string): readonly WayOption[] {
  if (dataType === 'ARRAY') return listWays
  return dataType === 'OBJECT' || dataType === 'AUTO_NUMBER' ? [reference] : plainWays
}

const paramWays = [
  way(assignTypes.fixed, '固定赋值'),
  way(assignTypes.reference, '动态赋值'),
  way(assignTypes.empty, '空值'),
]

/** The ways for parameters of a request. `getWays` can limit them. */
export function paramWayOptions(
  dataType?: string,
  getWays?: number | readonly number[],
): readonly WayOption[] {
  if (dataType === 'OBJECT') return []
  const all = dataType === 'ARRAY' ? [...paramWays, way(assignTypes.fromList, '插入值')] : paramWays
  if (typeof getWays === 'object') return all.filter(({ value }) => getWays.includes(value))
  return getWays ? all.filter(({ value }) => value === getWays) : all
}
