import { toast } from '@/commons/feedback/toast'
import { openItem } from '@/commons/items/openItem'
import { t } from '@/commons/texts/i18n'

/** Some classes are held on another platform, and can only be looked at here. */
export const heldElsewhere = 1

export function openClass({ id, trainType }: { id: string; trainType?: number }) {
  if (trainType === heldElsewhere) return toast(t('lkh.1065670'))
  return openItem('class', { id })
}
