import { inject } from 'vue'
import { itemOperatorsKey } from '../page/itemOperators'
import { isEditType } from '../values/operatorUtils'
import type { NodeProps } from './nodeProps'

/** How a component can be used now. Inside a list an action may change that of one card. */
export function useEditType(props: Readonly<NodeProps>) {
  const itemOperators = inject(itemOperatorsKey, undefined)
  return () => {
    const { uid, editType = 'edit' } = props.compData.compAttr
    const own = itemOperators?.[uid]
    return isEditType(own) ? own : editType
  }
}
