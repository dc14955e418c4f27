import type { CSSProperties } from 'vue'
import type { CompAttr, ComponentNode } from '../../records/nodes'

export interface Column {
  /** The uid of the container. */
  container: string
  nodes: ComponentNode[]
  style: CSSProperties
}

type Flex = NonNullable<CompAttr['childListAttr']>[number]['flexOptions']
type Grow = (compAttr: CompAttr, index: number) => string | number | undefined

/** "1:2:1" gives each column its share. */
export const splitShare: Grow = ({ typeVal = '' }, index) => typeVal.split(':')[index]

/** Column layouts also know no split at all, and a setting for each column. */
export const columnShare: Grow = (compAttr, index) => {
  const { typeVal, advanceSettingData } = compAttr
  if (typeVal === '无分栏') return index ? undefined : 1
  if (typeVal !== '高级') return splitShare(compAttr, index)
  const setting = advanceSettingData?.[index]
  return setting?.type === 'percentage' ? setting.value : 'inherit'
}

/** A column has a share of the row, unless it is as wide as its content or as it says itself. */
function roomOf(grow: string | number | undefined, width: unknown): CSSProperties {
  const hasOwnWidth = Boolean(width) && !['auto', '100%'].includes(String(width))
  return grow === 'inherit' || hasOwnWidth ? { flexGrow: 0, flexBasis: 'auto' } : { flexGrow: grow }
}

/** Rows of boxes stand in a column as the boxes do in their row. What is laid out downwards has no second row. */
function linesOf({ 'align-items': alignContent, 'flex-direction': direction }: Flex = {}): CSSProperties {
  return {
    ...(alignContent && { alignContent }),
    ...(direction?.startsWith('column') && { flexWrap: 'nowrap' }),
  }
}

/** The columns of a container, each with its share of the room and its own look. */
export function columnsWith(share: Grow, { compAttr }: ComponentNode): Column[] {
  const { childList = [], childListAttr = [] } = compAttr
  return childList.map((nodes, index) => ({
    container: compAttr.uid,
    nodes: Array.isArray(nodes) ? nodes : [],
    style: {
      ...roomOf(share(compAttr, index), childListAttr[index]?.boxOptions?.width),
      ...childListAttr[index]?.boxOptions,
      ...linesOf(childListAttr[index]?.flexOptions),
      ...childListAttr[index]?.flexOptions,
    } as CSSProperties,
  }))
}
