import { toast } from '@/commons/feedback/toast'
import { openItem } from '@/commons/items/openItem'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** Some classes are held on another platform, and can only be looked at here. */
const heldElsewhere = 1

export function openClass({ id, trainType }: { id: string; trainType?: number }) {
  if (trainType === heldElsewhere) return toast(t('lkh.1065670'))
  rootVm.basePointNetRequest({ action_type: 'view', business_type: 'community', itemid: id })
  return openItem('class', { id })
}
