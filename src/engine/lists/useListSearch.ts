import { inject, onActivated, watch } from 'vue'
import type { Emitter } from 'mitt'
import { t } from '@/commons/texts/i18n'

/** What the blocks of a sub-site's page tell the page. */
export type CubeBus = Emitter<{ 'branch-list-search': Record<string, string> }>

/** Tells the page which kinds its search is to find, by the keys of the search's tabs. */
export function useListSearch(titles: () => Record<string, string>) {
  const cubeBus = inject<CubeBus | undefined>('cubeBus', undefined)
  const report = () =>
    cubeBus?.emit(
      'branch-list-search',
      Object.fromEntries(Object.entries(titles()).map(([kind, title]) => [kind, t(title)])),
    )
  watch(() => JSON.stringify(titles()), report, { immediate: true })
  onActivated(report)
}
