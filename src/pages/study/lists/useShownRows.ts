import { onActivated, reactive, watch } from 'vue'
import type { StudyRow } from '@/api/subject'
import type { PagedRows } from '@/components/list/usePagedList'
import { rootVm } from '@/commons/rootView'
import { sideAnswer } from '@/commons/utils/calls'
import { useStore } from '@/store/useStore'

/** Adds to each row how far the member is with it. Without that the rows show all the same. */
export async function addProgress<T extends StudyRow>(listed: T[]): Promise<T[]> {
  if (!listed.length || !rootVm.isLogin) return listed
  const rows = reactive(listed) as T[]
  const ids = rows.map(({ id }) => id).join(',')
  await sideAnswer(rootVm.$store.dispatch('getCourseListProgress', ids), known => {
    for (const row of rows) {
      const found = known.find(({ courseId }) => courseId === row.id)
      if (found) row.finishStatus = found.finishStatus
    }
  })
  return rows
}

/**
 * The rows of the list that is shown lie in the store too: the pages that open from it note there what changes. How far
 * the member has come is asked for again when they are back.
 */
export function useShownRows(list: PagedRows<StudyRow>, name: 'SET_COURSE_LIST' | 'SET_SUBJECT_LIST') {
  const { commit } = useStore()
  let opened: StudyRow | undefined
  const share = () => commit(name, list.items)
  watch(() => list.items, share)
  onActivated(() => {
    share()
    if (opened) void addProgress([opened])
    opened = undefined
  })
  return { noteOpened: (row: StudyRow) => void (opened = row) }
}
