import { defineComponent } from 'vue'
import type { ItemScope } from '../nodeProps'
import type { Column } from './columns'
import { useColumns } from './useColumns'

/** Columns for templates. */
export default defineComponent(
  (props: { columns: readonly Column[]; scope: ItemScope }) => {
    const draw = useColumns()
    return () => draw(props.columns, props.scope)
  },
  { name: 'ColumnsView', props: ['columns', 'scope'] },
)
