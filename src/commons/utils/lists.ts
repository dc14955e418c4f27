/** The state of a paged list, by the number of loaded rows. */
export const checkoutLength = (recordCount: number) => (loaded: number) => ({
  statusLoad: recordCount === 0 ? 'notDatas' : 'loading',
  loadMoreNot: recordCount <= loaded,
})

/** The first row of each value of `field`, in their order. */
export function uniqueArray<T extends object>(list: readonly T[], field: keyof T): T[] {
  const seen = new Set<unknown>()
  return list.filter(row => !seen.has(row[field]) && seen.add(row[field]))
}

interface StudiedChapter {
  courseChapterSections?: { id: string; finishStatus?: number }[]
}

/** Whether a section of a course's first chapter was never begun; sections elsewhere count as new. */
export function isFirstTime(chapters: readonly StudiedChapter[] | undefined, sectionId: string): boolean {
  const section = chapters?.[0]?.courseChapterSections?.find(({ id }) => id === sectionId)
  return ![1, 2, 4].includes(section?.finishStatus ?? 0)
}

interface Branch {
  id: string | number
  parentId?: string | number
  children?: this[]
}

/** Builds a tree of records and returns the branches below `rootId`. Records whose parent is missing are left out. */
export function treeFrom<T extends Branch>(records: readonly T[], rootId: string | number = ''): T[] {
  const byId = new Map(records.map(record => [String(record.id), { ...record }]))
  for (const record of byId.values()) {
    const parent = byId.get(String(record.parentId))
    if (parent) (parent.children ??= []).push(record)
  }
  return [...byId.values()].filter(({ parentId = '' }) => String(parentId) === String(rootId))
}
