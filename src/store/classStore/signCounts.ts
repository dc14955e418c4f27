import { trainingAPI } from '@/api/training'
import { request } from '@/commons/http/client'

export interface SignTab {
  name: string
  num: number
}

/** The status that each tab lists; 0 stands for all. */
export const tabStatuses = [0, 1, 2, 4, 3] as const

/** Fills the tabs with the counts, which the service gives by status with the total in front. */
export function countTabs<T extends SignTab>(tabs: T[], counts: readonly (number | undefined)[]): T[] {
  const total = counts[0] || counts.slice(1, 5).reduce<number>((sum, count) => sum + Number(count ?? 0), 0)
  tabs.forEach((tab, index) => {
    const status = tabStatuses[index] ?? 0
    tab.num = status ? Number(counts[status] ?? 0) : total
  })
  return tabs
}

export const signCounts = {
  /** Counts the member's sign-ins by their status, in the tabs that were handed over. */
  async getSignCountDatas(
    _: unknown,
    { id, tabItems, isOpenSign }: { id: string; tabItems: SignTab[]; isOpenSign: boolean | number },
  ): Promise<SignTab[]> {
    const { body } = await request<number[]>(trainingAPI.signCounts, { params: { classId: id } })
    return countTabs(tabItems, isOpenSign ? body : [])
  },
}
