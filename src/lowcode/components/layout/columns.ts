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

/** The flex-grow of a column: "1:2:1" is one number for each column. */
export const splitShare: Grow = ({ typeVal = '' }, index) => typeVal.split(':')[index]

/** Column layouts also have a mode without columns ("无分栏") and one with a setting for each column ("高级"). */
export const columnShare: Grow = (compAttr, index) => {
  const { typeVal, advanceSettingData } = compAttr
  if (typeVal === '无分栏') return index ? undefined : 1
  if (typeVal !== '高级') return splitShare(compAttr, index)
  const setting = advanceSettingData?.[index]
  return setting?.type === 'percentage' ? setting.value : 'inherit'
}

/** A column grows by its share, unless it has a width of its own or that of its content. */
function roomOf(grow: string | number | undefined, width: unknown): CSSProperties {
  const hasOwnWidth = Boolean(width) && !['auto', '100%'].includes(String(width))
  return grow === 'inherit' || hasOwnWidth ? { flexGrow: 0, flexBasis: 'auto' } : { flexGrow: grow }
}

/** Aligns wrapped lines in the same way as the items within a line. Vertical layouts do not wrap. */
function linesOf({ 'align-items': alignContent, 'flex-direction': direction }: Flex = {}): CSSProperties {
  return {
    ...(alignContent && { alignContent }),
    ...(direction?.startsWith('column') && { flexWrap: 'nowrap' }),
  }
}

/** The columns of a container with their children and styles. */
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
