import type { FormItemDescriptor, FormRule } from '../form/formItems'
import type { CompAttr } from '../../records/nodes'

/** The maximum number of records in a field, which depends on the type of its association. */
export const mostRecords = ({ associatedType }: CompAttr) => (associatedType === 'ONE_TO_MANY' ? 10 : 500)

export const limitCountItem = (hide: boolean): FormItemDescriptor => ({
  compType: 'aInputNumber',
  label: '数量限制',
  field: 'limitCount',
  labelSlot: 'limitCountSlot',
  formItemAttr: { required: true },
  hide,
})

/** Corrects the number directly, and returns a message if it was too high. */
export const limitCountRules: FormRule[] = [
  { required: true, message: '必填项', trigger: 'change' },
  {
    trigger: 'change',
    validator(count: number, compAttr) {
      const most = Number(compAttr.maxCount) || mostRecords(compAttr)
      compAttr.limitCount = Math.min(most, Math.max(1, Math.trunc(count)))
      return count > most ? `最大数量为${most}` : undefined
    },
  },
]
