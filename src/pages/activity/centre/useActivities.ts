import type { Ref } from 'vue'
import { activityItems, kindOf } from '@/commons/items/businessTypes'
import { itemKindLabels } from '@/commons/items/openItem'
import { t } from '@/commons/texts/i18n'
import { usePagedList } from '@/components/list/usePagedList'
import type { Activities, ActivityItem } from '@/store/activityHome/lists'
import { useStore } from '@/store/useStore'
import { groupOf, type ActivityGroup } from './groups'

export type GroupedActivity = ActivityItem & { group: ActivityGroup }

const pageSize = 50

/**
 * One list of what is under way and, behind it, of what comes up; the second tab has what is over. `tab`: 0 or 1.
 */
export function useActivities(tab: Ref<number>) {
  const { dispatch, getters, state } = useStore()
  /** The page of the list with which the activities under way end, and those that come up begin. */
  let lastRunning = 0

  const query = (page: number) => ({
    page,
    pageSize,
    currentTime: Date.now(),
    clientType: 2 as const,
    config: getters.gettersResourceStudyConfig,
  })
  // The company's second live supplier numbers its lives apart.
  const liveType = () => (state.live.supplier === 4 ? (2 as const) : ('' as const))

  async function current(page: number): Promise<Activities> {
    if (page === 1) lastRunning = 0
    if (lastRunning) return dispatch('getComeUpDataList', query(page - lastRunning + 1))
    const running = await dispatch('getInProcessingDataList', { ...query(page), liveType: liveType() })
    if (running.items.length >= pageSize) return running
    const next = await dispatch('getComeUpDataList', query(1))
    lastRunning = page
    const parts = [running, next]
    const together = (lists: Activities[]): Activities => ({
      items: lists.flatMap(({ items }) => items),
      missing: lists.flatMap(({ missing }) => missing),
    })
    const isWhole = parts.every(({ whole }) => !whole)
    return {
      ...together(parts),
      ...(!isWhole && { whole: Promise.all(parts.map(part => part.whole ?? part)).then(together) }),
    }
  }
  const named = ({ items, missing }: Activities) => ({
    items: items.map(item => ({ ...item, group: groupOf(item) })),
    missing: missing.map(type => t(itemKindLabels[kindOf(activityItems, type)!]!)),
  })

  return usePagedList<GroupedActivity>(
    async page => {
      await dispatch('rulesKnown', ['lives', 'study'])
      const list = tab.value
        ? await dispatch('getCompleteDataList', { ...query(page), liveType: liveType() })
        : await current(page)
      return { ...named(list), whole: list.whole?.then(named) }
    },
    { pageSize, key: tab },
  )
}
