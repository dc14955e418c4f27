import { computed, defineComponent } from 'vue'
import { px2rem } from '../../../page/px2rem'
import { nodePropNames, type NodeProps } from '../../nodeProps'
import { scopeOf } from '../../scopeOf'
import { columnShare, columnsWith } from '../columns'
import { useColumns } from '../useColumns'

/** Columns side by side, the most common container of configured pages. It uses a render function for speed. */
export default defineComponent(
  (props: NodeProps) => {
    const draw = useColumns()
    const columns = computed(() => columnsWith(columnShare, props.compData))
    return () => {
      const { minHeightSwitch, minHeight, tabKey } = props.compData.compAttr
      const style = minHeightSwitch && minHeight ? { minHeight: px2rem(minHeight) } : undefined
      return draw(columns.value, scopeOf(props, { parentTabKey: tabKey }), style)
    }
  },
  { name: 'ColumnLayout', props: nodePropNames as never },
)
