import { inject } from 'vue'
import { itemOperatorsKey } from '../page/itemOperators'
import { isEditType } from '../values/operatorUtils'
import type { NodeProps } from './nodeProps'

/**
 * Whether a component is editable, read-only, disabled or hidden. In a list, an action may change this for a single
 * card.
 */
export function useEditType(props: Readonly<NodeProps>) {
  const itemOperators = inject(itemOperatorsKey, undefined)
  return () => {
    const { uid, editType = 'edit' } = props.compData.compAttr
    const own = itemOperators?.[uid]
    return isEditType(own) ? own : editType
  }
}
