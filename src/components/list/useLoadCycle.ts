import { useResizeObserver } from '@vueuse/core'
import { nextTick, ref, watch, type Ref } from 'vue'

interface Loads {
  /** A load of the page is on its way. */
  isLoading: () => boolean
  /** Loads the next rows; nothing when there are none. */
  loadMore: () => (() => unknown) | undefined
  isSideways: () => boolean
  /** Called after a load that was not started by pulling or scrolling. */
  otherLoadEnded: () => void
}

/** Decides when a list refreshes or loads more. */
export function useLoadCycle(
  wrapper: Readonly<Ref<HTMLElement | null>>,
  content: Readonly<Ref<HTMLElement | null>>,
  { isLoading, loadMore, isSideways, otherLoadEnded }: Loads,
) {
  const isRefreshing = ref(false)
  const isLoadingMore = ref(false)
  /**
   * The height of the content when more rows were last requested. If it has not changed, there were none, and the request
   * is not repeated.
   */
  let askedAt = 0

  async function run(load: () => unknown) {
    const result = load()
    if (!(result instanceof Promise)) return
    await result.catch(() => undefined)
    await nextTick()
    if (!isLoading() && (isRefreshing.value || isLoadingMore.value)) endCycle()
  }

  /** Loads more rows when the end is less than a screen away. */
  function askMore() {
    const box = wrapper.value
    const load = loadMore()
    if (!box || !load || isLoading() || isRefreshing.value || isLoadingMore.value) return
    const [view, all, at] = isSideways()
      ? [box.clientWidth, box.scrollWidth, Math.abs(box.scrollLeft)]
      : [box.clientHeight, box.scrollHeight, box.scrollTop]
    // Without rows, the page's first request is still running.
    if (!view || !content.value?.offsetHeight || all === askedAt || all - at > 2 * view) return
    askedAt = all
    isLoadingMore.value = true
    void run(load)
  }

  function endCycle() {
    if (isRefreshing.value) isRefreshing.value = false
    else if (isLoadingMore.value) isLoadingMore.value = false
    else otherLoadEnded()
    void refresh()
  }
  /** Checks again whether more rows are needed. */
  async function refresh() {
    await nextTick()
    askMore()
  }

  watch(isLoading, isBusy => {
    if (!isBusy) endCycle()
    else if (!isLoadingMore.value) askedAt = 0
  })
  useResizeObserver(content, askMore)

  return {
    isRefreshing,
    isLoadingMore,
    run,
    askMore,
    /** The member scrolls, so a request that brought nothing may be repeated. */
    allowRepeat: () => void (askedAt = 0),
    endCycle,
    refresh,
  }
}
