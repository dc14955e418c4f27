import { computed, ref, toValue, type MaybeRefOrGetter } from 'vue'
import type { MallGoods } from '@/api/integral-mall'
import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'
import { usePagedList } from '@/components/list/usePagedList'
import { useStore } from '@/store/useStore'

const highest = 990_000

/** The goods of a category, by name, points and the time at which they came into the mall. */
export function useGoodsList(id: MaybeRefOrGetter<string>, name = '') {
  const { dispatch } = useStore()
  const searchName = ref(name)
  const isOldestFirst = ref(false)
  const bounds = ref({ integralStart: '' as string | number, integralEnd: '' as string | number })

  const list = usePagedList<MallGoods>(
    (page, pageSize) =>
      dispatch('getGoodsList', {
        id: toValue(id),
        page,
        pageSize,
        shelfTimeSort: isOldestFirst.value ? 1 : 2,
        name: encodeURIComponent(searchName.value),
        ...bounds.value,
      }),
    { pageSize: 30, key: id },
  )

  return {
    list,
    isOldestFirst,
    /** The points that hold, where they leave anything out. */
    range: computed(() => {
      const { integralStart, integralEnd } = bounds.value
      return Number(integralStart) > 0 || Number(integralEnd || highest) < highest
        ? `${integralStart}–${integralEnd}`
        : ''
    }),
    search(text: string) {
      searchName.value = text
      return list.reload()
    },
    releaseTime() {
      isOldestFirst.value = !isOldestFirst.value
      return list.reload()
    },
    /** Goods between two prices. False when there are none such: then the bounds stay as they were. */
    choose(from: string, to: string): boolean {
      const [integralStart, integralEnd] = [Number(from) || 0, to === '' ? highest : Number(to)]
      if (integralEnd > highest) toast({ message: `${t('lkh.105000')}0~${highest}`, position: 'bottom' })
      else if (integralStart > integralEnd) toast({ message: t('lkh.105001'), position: 'bottom' })
      else {
        bounds.value = { integralStart, integralEnd }
        void list.reload()
        return true
      }
      return false
    },
  }
}
