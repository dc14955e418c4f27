import { reactive } from 'vue'
import { whileBusy } from '@/commons/feedback/busy'
import { toast } from '@/commons/feedback/toast'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { useToggled } from '@/commons/utils/useToggled'
import { favouriteOf } from '@/store/study/favouriteOf'
import { useStore } from '@/store/useStore'

/** Lives among the favourites. */
const businessType = 5

/** Whether a live is among the member's favourites. `changed` is told how it stands then, and what was said about it. */
export function useFavourite(
  id: string,
  live: () => { name: string; cover?: string } | undefined,
  changed?: (isFavourite: boolean, text: string) => void,
) {
  const { dispatch } = useStore()

  async function remove(recordId: string) {
    await dispatch('delCollect', recordId)
    return ''
  }
  async function add() {
    rootVm.basePointNetRequest({ action_type: 'collect', business_type: 'live', itemid: id })
    const { name, cover } = live()!
    const { body } = await dispatch('saveCollect', { businessId: id, businessType, collectName: name, cover })
    return body.id
  }

  /** The id of the member's record; empty for none. */
  const { value: recordId, toggle } = useToggled(
    async () => (await favouriteOf(id)) ?? '',
    async before => {
      const [done, failed] = before ? ['lkh.105208', 'lkh.199415'] : ['lkh.105230', 'lkh.199416']
      const now = await whileBusy(before ? () => remove(before) : add).catch(() => undefined)
      const message = t(now === undefined ? failed : done)
      toast({ message, duration: 1000 })
      changed?.(Boolean(now ?? before), message)
      return now
    },
  )
  return reactive({ recordId, toggle })
}

export type Favourite = ReturnType<typeof useFavourite>
