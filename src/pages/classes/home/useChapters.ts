import { computed, reactive } from 'vue'
import { businessTypes, type ClassActivity, type ClassChapter, type ClassInfo } from '@/api/training'
import { showFailure } from '@/commons/feedback/failure'
import { memberId } from '@/commons/member/signedIn'
import { newestOnly } from '@/commons/utils/calls'
import { useShownAgain } from '@/commons/utils/useShownAgain'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'

const pageSize = 5

/** Courses and live classes tell their picture elsewhere. */
type ChapterActivity = ClassActivity & { coverPath?: string }

/** The first chapter that is not passed; the first of all when there is none. */
const currentChapter = (chapters: readonly ClassChapter[]) =>
  Math.max(
    0,
    chapters.findIndex(({ studentAssessment }) => !studentAssessment),
  )

/** The chapters of a class, one of which is open with its activities. */
export function useChapters(info: ClassInfo, progressFlag: () => number) {
  const { dispatch } = useStore()
  const classId = info.id

  /** Chapters that follow each other are locked beyond the first that is not passed. */
  const isOrdered = computed(
    () => info.chapterSortStudy === 1 && Number(info.assessmentType) === 2 && progressFlag() > 0,
  )

  const chapters = useRecord<ClassChapter[]>(async () => {
    const { body } = await dispatch('getStepAssessmentList', { classId, memberId: memberId() })
    // At first the current one is open; afterwards the member says so.
    if (!chapters.ready && body.length) void toggle(body[currentChapter(body)]!.id)
    return body
  })

  const open = reactive({
    id: '',
    activities: [] as ChapterActivity[],
    recordCount: 0,
    /** The page to ask for next. */
    page: 1,
    loading: false,
  })
  /** Only the newest tap may fill the list. */
  const turns = newestOnly()

  async function readCovers(activities: ChapterActivity[]) {
    const idsOf = (type: number) =>
      activities
        .filter(({ businessType }) => businessType === type)
        .map(({ businessId }) => businessId)
        .join(',')
    const courses = idsOf(businessTypes.COURSE)
    const lives = idsOf(businessTypes.LIVE)
    const replies = await Promise.all([
      courses ? dispatch('courseDetails', { ids: courses }) : undefined,
      lives ? dispatch('genseeDetails', { ids: lives }) : undefined,
    ])
    const covers = new Map(
      replies.flatMap(reply => reply?.body.data ?? []).map(({ id, coverPath }) => [id, coverPath]),
    )
    for (const activity of activities) activity.coverPath = covers.get(activity.businessId)
  }

  /** `pages`: as many as were shown before. */
  async function loadMore(pages = 1) {
    const isNewest = turns.begin()
    const { id: chapterId, page } = open
    open.loading = true
    try {
      const query = { classId, chapterId, page, pageSize: pageSize * pages }
      const { items, recordCount } = (await dispatch('getStepChapterActivitys', query)).body
      if (!isNewest()) return
      open.activities = page === 1 ? items : [...open.activities, ...items]
      Object.assign(open, { recordCount, page: page + pages })
      // The rows show at once. Without their pictures they have those of their kind.
      readCovers(open.activities.slice(-items.length)).catch(() => undefined)
    } catch (failure) {
      if (isNewest()) showFailure(failure)
    } finally {
      if (isNewest()) open.loading = false
    }
  }

  /** Opens a chapter in place of the open one, or closes it. */
  async function toggle(id: string) {
    turns.begin()
    Object.assign(open, {
      id: open.id === id ? '' : id,
      activities: [],
      recordCount: 0,
      page: 1,
      loading: false,
    })
    if (open.id) await loadMore()
  }

  function refresh() {
    void chapters.reload()
    if (!open.id) return
    const pages = Math.max(1, open.page - 1)
    open.page = 1
    void loadMore(pages)
  }
  useShownAgain(refresh)

  const isLocked = (position: number) =>
    isOrdered.value &&
    !chapters.value![position]!.studentAssessment &&
    position > currentChapter(chapters.value!)

  return { chapters, isOrdered, isLocked, open, toggle, loadMore }
}
