import { reactive, ref } from 'vue'
import { courseAPI } from '@/api/courseStudy'
import { whileBusy } from '@/commons/feedback/busy'
import { toast } from '@/commons/feedback/toast'
import { request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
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
  const recordId = ref<string>()
  /** What the member does meanwhile counts for more than the first answer. */
  let isChanged = false
  request(courseAPI.systemCollectUrl, { params: { businessId: id } }).then(
    ({ body }) => {
      if (!isChanged) recordId.value = body && 'id' in body ? body.id : undefined
    },
    error => console.log('favourite:', error),
  )

  async function remove() {
    try {
      await dispatch('delCollect', recordId.value!)
      recordId.value = undefined
      return 'lkh.105208'
    } catch {
      return 'lkh.199415'
    }
  }
  async function add() {
    rootVm.basePointNetRequest({ action_type: 'collect', business_type: 'live', itemid: id })
    const { name, cover } = live()!
    try {
      const { body } = await dispatch('saveCollect', {
        businessId: id,
        businessType,
        collectName: name,
        cover,
      })
      recordId.value = body.id
      return 'lkh.105230'
    } catch {
      return 'lkh.199416'
    }
  }

  return reactive({
    recordId,
    async toggle() {
      isChanged = true
      const message = t(await whileBusy(recordId.value ? remove : add))
      toast({ message, duration: 1000 })
      changed?.(Boolean(recordId.value), message)
    },
  })
}

export type Favourite = ReturnType<typeof useFavourite>
