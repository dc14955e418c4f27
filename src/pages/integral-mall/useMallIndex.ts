/*
 * Loads the parts of the mall's front page side by side and sums up their progress for the page.
 * Banners, notices, goods and blocks run through `counted`, which feeds the shared counter and the
 * shared failure. Categories and the lottery stay out of both, so the page neither waits for them
 * nor reports their failed requests. From the counter and the failure come the loading flag, the
 * status and the error code.
 */
import { computed, reactive, ref } from 'vue'
import type { MallAggregate, MallBanner, MallCategory, MallGoods, MallNotice } from '@/api/integral-mall'
import type { LotteryInfo } from '@/api/lottery'
import { errorCodeOf } from '@/commons/feedback/failure'
import { statusOfFailure } from '@/components/statusWords'
import { useStore } from '@/store/useStore'

/** The app's own banners. */
const forApp = 2
const longestBlock = 4

/** What the mall's front page shows. Each part loads by itself, and a part that fails leaves the others standing. */
export function useMallIndex() {
  const { dispatch } = useStore()
  const banner = ref<MallBanner[]>([])
  const notice = ref<MallNotice[]>([])
  const goodsList = ref<{ recommend: MallGoods[]; rank: MallGoods[] }>()
  const aggregateList = ref<Required<MallAggregate>[]>([])
  const categoryList = ref<MallCategory[]>([])
  const lotteryInfo = ref<LotteryInfo>()
  /** Loads that are under way. */
  const loadingSize = ref(0)
  const failure = ref<unknown>()

  // A counter rather than a flag, since loads overlap: the first to finish must not end the
  // loading state of the others. A throw in `show` counts as a failure too.
  async function counted<T>(load: Promise<T>, show: (reply: T) => void) {
    loadingSize.value++
    try {
      show(await load)
    } catch (error) {
      // A rejection without a value becomes an object, because undefined means that nothing
      // failed. Of several failures the last one stays.
      failure.value = error ?? {}
    } finally {
      loadingSize.value--
    }
  }

  const loadBanners = () =>
    counted(dispatch('getBanner'), ({ body }) => {
      banner.value = (body || []).filter(({ clientType }) => clientType === forApp)
    })
  // Both times come from the reply, so the device's clock plays no part. A lottery that ends at
  // this very moment is still shown.
  const loadLottery = () =>
    dispatch('getLotteryInfo', { moduleType: '0' }).then(
      info => void (lotteryInfo.value = info && info.endTime >= info.systemCurrentTime ? info : undefined),
      () => undefined,
    )
  const loadCategories = () =>
    dispatch('getCategory').then(
      ({ body }) => void (categoryList.value = body || []),
      () => undefined,
    )

  async function load() {
    failure.value = undefined
    await Promise.all([
      loadCategories(),
      loadLottery(),
      loadBanners(),
      counted(dispatch('getNotice'), ({ body }) => void (notice.value = body || [])),
      counted(Promise.all([dispatch('recommendList'), dispatch('exchangeList')]), ([recommend, rank]) => {
        // Set in one go: if either request fails, neither list is replaced.
        goodsList.value = { recommend: recommend.body || [], rank: rank.body || [] }
      }),
      counted(dispatch('getAggregateList'), ({ body }) => {
        // A category sent without goods gets an empty block; one with six goods shows its first
        // four.
        aggregateList.value = (body || []).map(({ categoryName, mallGoods = [] }) => ({
          categoryName,
          mallGoods: mallGoods.slice(0, longestBlock),
        }))
      }),
    ])
  }

  // Categories and the lottery alone do not count as content.
  const hasContent = computed(
    () =>
      Boolean(goodsList.value?.recommend.length || goodsList.value?.rank.length) ||
      [banner, notice, aggregateList].some(({ value }) => value.length > 0),
  )
  // Says nothing about content: after a load without failure it is 'notDatas' even when goods are
  // shown, so it is to be read together with `hasContent`.
  const status = computed(() => {
    if (loadingSize.value) return 'loading'
    return failure.value === undefined ? 'notDatas' : statusOfFailure(failure.value)
  })
  const errorCode = computed(() => errorCodeOf(failure.value))
  const isLoading = computed(() => loadingSize.value > 0)

  return reactive({
    banner,
    notice,
    goodsList,
    aggregateList,
    categoryList,
    lotteryInfo,
    isLoading,
    hasContent,
    status,
    errorCode,
    load,
    loadBanners,
  })
}
