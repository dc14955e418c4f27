import { computed, shallowRef, watch } from 'vue'
import { useRouter, type RouteLocationNormalizedLoaded } from 'vue-router'

interface Visit {
  id: number
  /** Its first position in the browser's history. */
  historyPosition: number
  page?: unknown
  record?: string
}

/** The number of pages that are kept. Older ones are loaded again. */
const mostKept = 9

/** All tabs of the home page are one visit, which is always kept. */
const home: Visit = { id: 0, historyPosition: 0 }
const isHome = ({ matched }: RouteLocationNormalizedLoaded) => matched[0]?.path === '/home'

const recordOf = ({ meta, params, query, fullPath }: RouteLocationNormalizedLoaded) =>
  meta.record === 'address'
    ? fullPath
    : (meta.record?.map(name => params[name] ?? query[name]).join() ?? String(params.id))

/**
 * Decides which pages stay in `KeepAlive`. Each opened page is a new visit. Only visits that the member can go back to
 * are kept, so that going back shows the page as it was left. A page that changes its own address stays the same visit.
 */
export function useVisits() {
  const { currentRoute } = useRouter()
  const way = shallowRef<readonly Visit[]>([])
  const shown = shallowRef<Visit>()
  let count = 0
  let last = 0

  watch(
    currentRoute,
    route => {
      const page = route.matched[0]?.components?.default
      if (!page) return
      const record = recordOf(route)
      const historyPosition = Number(history.state?.position ?? 0)
      const before = way.value.filter(visit => visit.historyPosition < historyPosition)
      const known =
        historyPosition < last
          ? way.value.filter(visit => visit.historyPosition <= historyPosition).at(-1)
          : shown.value
      last = historyPosition
      if (isHome(route)) {
        way.value = before
        shown.value = home
      } else if (known?.page === page && known.record === record) {
        way.value = [...before.filter(visit => visit.historyPosition < known.historyPosition), known]
        shown.value = known
      } else {
        shown.value = { id: ++count, historyPosition, page, record }
        way.value = [...before, shown.value].slice(-mostKept)
      }
    },
    { immediate: true },
  )

  return { visits: computed(() => [home, ...way.value]), shown }
}
