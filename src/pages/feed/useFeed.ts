/*
 * Holds the state behind the feed page: the chosen columns and topics, the active tab and its
 * paged items. The active tab decides which service is asked, and is the key of the list. Opening
 * an item reports the tap first; dropping one removes it at once and puts it back if the service
 * refuses.
 */
import { computed, ref, shallowRef } from 'vue'
import { feedAPI, type FeedColumn, type FeedItem, type FeedTopic } from '@/api/recommend'
import { fromJson } from '@/commons/device/fromJson'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { postForm, request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { useShownAgain } from '@/commons/utils/useShownAgain'
import { usePagedList } from '@/components/list/usePagedList'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'
import { openFeedItem } from './categories'
import { chosenColumns, feedTabs, following, hottest, recommended } from './tabs'

/** The member's own stream: its tabs, their items, and what taps teach the service. */
export function useFeed() {
  const { dispatch } = useStore()
  const active = ref(recommended)
  const scene = computed(() => feedTabs[active.value]!.scene)

  /** Who has picked no topics yet does so first. */
  const choices = useRecord<{ columns: FeedColumn[]; topics: FeedTopic[] }>(async () => {
    const [column, topics] = await Promise.all([dispatch('getColumn'), dispatch('getTopicList')])
    return { columns: chosenColumns(fromJson(column.body?.data, [])), topics: topics.body ?? [] }
  })
  // Stays false until the choices have been read, so a member with topics is not taken for a new
  // one meanwhile.
  const isNew = computed(() => choices.ready && !choices.value!.topics.length)

  const items = usePagedList<FeedItem>(
    (page, pageSize) => {
      // Pages count from 1 and `start` from 0: page 3 with 20 rows starts at 40.
      const asked = { page, start: (page - 1) * pageSize, pageSize }
      if (active.value === following) return request(feedAPI.following, { params: asked })
      // Only the hottest tab has a type of its own here. The course tab, 4, asks for type 2 with
      // `businessType` 1.
      const params = {
        ...asked,
        type: active.value === hottest ? hottest : recommended,
        businessType: feedTabs[active.value]!.recomType,
        sceneType: scene.value,
      }
      return request(feedAPI.feed, { params })
    },
    { key: active },
  )
  useShownAgain(items.reload, 'anew')

  function open(item: FeedItem) {
    const point = {
      business_type: 'course',
      itemid: item.itemid || item.id,
      rec_requestid: item.requestId ?? '',
      scene_type: scene.value,
    }
    // A click counts for the recommendations only where they brought the item: not among followed
    // items, and not for one that is pinned.
    if (active.value !== following && !item.stick)
      rootVm.basePointNetRequest({ ...point, action_type: 'rec_click' })
    // The view is counted before the check below, so an item that opens only on a computer counts
    // too.
    rootVm.basePointNetRequest({ ...point, action_type: 'view' })
    const isForComputers = Number(item.publishClient) === 2 || item.clientType === '2'
    return isForComputers ? toast(t('lkh.client.feed.computerOnly')) : openFeedItem(item)
  }

  const unwanted = shallowRef<FeedItem>()
  // Needs `unwanted` to be set beforehand.
  async function drop() {
    const item = unwanted.value!
    // Remembered before the request, to tell afterwards whether the list is still the same one.
    const { round } = items
    // The list may have been read anew since the tap.
    const isDropped = ({ id }: FeedItem) => id === item.id
    // The place is taken before the row goes. It is -1 when the item is no longer listed, and then
    // nothing is put back.
    const place = items.items.findIndex(isDropped)
    items.items = items.items.filter(one => !isDropped(one))
    try {
      await postForm(feedAPI.dislike, { itemid: item.itemid || item.id, requestId: item.requestId })
    } catch (failure) {
      // Further rows may have come meanwhile, or another list.
      if (place >= 0 && items.round === round) items.items.splice(place, 0, item)
      showFailure(failure, t('lkh.client.failed'))
    }
  }

  return { active, choices, isNew, items, open, unwanted, drop }
}
