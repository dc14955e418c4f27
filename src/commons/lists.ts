/** What a paged list shows and whether it has more, by the rows that are loaded. */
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
