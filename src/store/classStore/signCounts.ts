import { trainingAPI } from '@/api/training'
import { request } from '@/commons/http/client'

export interface SignTab {
  name: string
  num: number
}

/** The status for each tab; 0 means all. */
export const tabStatuses = [0, 1, 2, 4, 3] as const

/** Writes the counts into the tabs. The service returns the total first, then one count for each status. */
export function countTabs<T extends SignTab>(tabs: T[], counts: readonly (number | undefined)[]): T[] {
  const total = counts[0] || counts.slice(1, 5).reduce<number>((sum, count) => sum + Number(count ?? 0), 0)
  tabs.forEach((tab, index) => {
    const status = tabStatuses[index] ?? 0
    tab.num = status ? Number(counts[status] ?? 0) : total
  })
  return tabs
}

export const signCounts = {
  /** Counts the member's sign-ins by status, and writes the counts into the given tabs. */
  async getSignCountDatas(
    _: unknown,
    { id, tabItems, isOpenSign }: { id: string; tabItems: SignTab[]; isOpenSign: boolean | number },
  ): Promise<SignTab[]> {
    const { body } = await request<number[]>(trainingAPI.signCounts, { params: { classId: id } })
    return countTabs(tabItems, isOpenSign ? body : [])
  },
}
