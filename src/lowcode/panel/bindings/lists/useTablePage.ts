/*
 * Keeps the rows and the paging state of a table together and refreshes both through load. Without
 * an argument, load repeats the current page. After a failure the previous rows and total remain.
 */
import { reactive, ref } from 'vue'
import { newestOnly } from '@/commons/utils/calls'

/** Loads one page of a table at a time. Race: only the latest response counts. */
export function useTablePage<T extends object>(
  ask: (at: { current: number; size: number }) => Promise<{ records: T[]; total: number }>,
) {
  const rows = ref<readonly T[]>([])
  const at = reactive({ current: 1, size: 10, total: 0, isLoading: false, hasFailed: false })
  const turns = newestOnly()

  async function load(current = at.current) {
    const isNewest = turns.begin()
    Object.assign(at, { current, isLoading: true, hasFailed: false })
    try {
      const { records, total } = await ask({ current, size: at.size })
      // An outdated response must not replace newer rows.
      if (!isNewest()) return
      rows.value = records
      at.total = Number(total)
    } catch (error) {
      if (!isNewest()) return
      console.log('list:', error)
      at.hasFailed = true
    } finally {
      // An outdated call leaves the flag alone, because the newer one is still loading.
      if (isNewest()) at.isLoading = false
    }
  }
  return { rows, at, load }
}
