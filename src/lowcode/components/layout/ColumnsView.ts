import { defineComponent } from 'vue'
import type { ItemScope } from '../nodeProps'
import type { Column } from './columns'
import { useColumns, type PartOf } from './useColumns'

/** The columns of a container as a component for templates. */
export default defineComponent(
  (props: { columns: readonly Column[]; scope: ItemScope | PartOf }) => {
    const draw = useColumns()
    return () => draw(props.columns, props.scope)
  },
  { name: 'ColumnsView', props: ['columns', 'scope'] },
)
