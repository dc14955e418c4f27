/*
 * Renders a node's children as columns: columnsWith derives them from the attributes, and the
 * function from useColumns draws them with a scope and an optional minimum height.
 */
import { computed, defineComponent } from 'vue'
import { px2rem } from '../../../page/px2rem'
import { nodePropNames, type NodeProps } from '../../nodeProps'
import { scopeOf } from '../../scopeOf'
import { columnsWith, splitShare } from '../columns'
import { useColumns } from '../useColumns'

/** A box with an absolute position inside its container. Its content has columns like other containers. */
export default defineComponent(
  (props: NodeProps) => {
    const draw = useColumns()
    // splitShare reads typeVal alone, so '1:2' lets the columns grow by 1 and 2.
    const columns = computed(() => columnsWith(splitShare, props.compData))
    return () => {
      // The switch is a string, and '0' is truthy, hence the comparison with '1'.
      const { hasMinHeight, minHeight } = props.compData.compAttr
      const style = hasMinHeight === '1' && minHeight ? { minHeight: px2rem(minHeight) } : undefined
      return draw(columns.value, scopeOf(props, { isLayoutComp: true }), style)
    }
  },
  { name: 'PositionedBox', props: nodePropNames as never },
)
