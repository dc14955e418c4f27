/*
 * Loads the details, sign-ins, open tasks and notices of one class as four separate records, and
 * works out beside them whether the member takes part or teaches. Once the details arrive they are
 * noted for the pages below and fill the WeChat card; their sign type also decides whether a
 * sign-in is picked at all. The role check starts once at setup and leaves its flags in the class
 * store, where `is_lecturer` of the task dispatcher reads them. `refresh` reads sign-ins and tasks
 * again, but not details or notices.
 */
import { computed, ref, watch } from 'vue'
import { enrolled, type ClassInfo, type ClassNotice, type ClassTask } from '@/api/training'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { toast } from '@/commons/feedback/toast'
import { handedOver } from '@/commons/items/handOver'
import { wechatConfig } from '@/commons/shell/weChatCard'
import { t } from '@/commons/texts/i18n'
import { useToday } from '@/commons/shell/today'
import { useShownAgain } from '@/commons/utils/useShownAgain'
import { useRecord } from '@/components/record/useRecord'
import type { Entered } from '@/store/classStore/entry'
import { useStore } from '@/store/useStore'
import { keepOpenClass } from '../openClass'
import { readSigns } from '../signs/readSigns'
import { signThatMatters } from '../signs/signOrder'

/** Rows of the to-do box. */
const shownTasks = 3
const closedForSigns = 4

interface OpenTasks {
  count: number
  rows: ClassTask[]
}

/** What the home of a class shows first: the class, the next sign-in, what is due and what is new. */
export function useClassHome(id: string) {
  const { state, commit, dispatch } = useStore()

  const info = useRecord<ClassInfo>(() => dispatch('classDetailsInitAction', id))
  watch(
    () => info.value,
    record => {
      if (!record) return
      keepOpenClass(record)
      wechatConfig(window.wx, {
        imgUrl: getModuleCoverUrl(record.coverPath, 'class', true),
        title: record.className,
      })
    },
  )

  const signs = useRecord(() => readSigns(id))
  // `signThatMatters` reads the clock, which Vue does not track: the choice is made anew when
  // `info` or `signs` change, not when a sign-in ends.
  const sign = computed(() =>
    info.value?.signType === closedForSigns ? undefined : signThatMatters(signs.value ?? []),
  )

  const tasks = useRecord<OpenTasks>(async () => {
    const { body: counts } = await dispatch('getNotFinishNum', id)
    const count = Object.values(counts).reduce((sum, number) => sum + number, 0)
    // With nothing open both lists would be empty, so their two requests are spared.
    if (!count) return { count, rows: [] }
    const query = { id, page: 1, pageSize: shownTasks }
    const { body: found } = await dispatch('getMyTasks', { ...query, isExpired: 1, activityStatus: 2 })
    // Tasks inside lessons fill the rows that are left: with 2 activities found, 1 is asked for;
    // with 3 the second request is skipped.
    const rest = shownTasks - found.items.length
    const sections = rest
      ? (await dispatch('getMySectionTasks', { ...query, pageSize: rest })).body.items
      : []
    return { count, rows: [...found.items, ...sections] }
  })

  const notices = useRecord<ClassNotice[]>(async () => (await dispatch('getNoticeAction', id)).body.items)

  /** Trainees take part; whoever is none may run the class. */
  const isStudent = ref<boolean>()
  const isClassTeacher = ref(false)
  const entered = handedOver<Entered>()
  /** Whoever comes by the address is what the class knows them as. */
  async function noteEntry() {
    // A handed-over `false` counts as an answer; the service is asked just where nothing was
    // handed over.
    const isLecturer = entered.isLecturer ?? (await dispatch('lecturerCheck', { key: { id } })).body
    const isTeacher = entered.isTeacher ?? isClassTeacher.value
    commit('SET_IS_LECTURER', isLecturer)
    commit('SET_IS_C_TEACHER', isTeacher)
    if (isLecturer) commit('SET_IS_LECTURER_ROLE', true)
    if (isTeacher) commit('SET_IS_C_TEACHER_ROLE', true)
  }
  async function checkRole() {
    try {
      const { body } = await dispatch('student_plusCheck', { classId: id })
      isStudent.value = body.classStudent?.status === enrolled
      if (isStudent.value) {
        // The role flags stay as they are: `is_lecturer` ignores them once both of these are
        // false.
        if (state.class_store.is_lecturer) commit('SET_IS_LECTURER', false)
        if (state.class_store.is_c_teacher) commit('SET_IS_C_TEACHER', false)
        return
      }
      // This has to be settled before `noteEntry`, which falls back on `isClassTeacher`.
      isClassTeacher.value = (await dispatch('teacherCheck', { key: { id } })).body
      await noteEntry()
    } catch {
      // A failure before the first answer leaves the member a trainee; a `false` that is already
      // known stays.
      isStudent.value ??= true
      toast(t('lkh.203124254036565413478427'))
    }
  }
  void checkRole()

  /** What is due may be missing: nobody should take that for a free day. */
  const isIncomplete = computed(() => [signs, tasks].some(({ failed, ready }) => failed && !ready))
  const refresh = () => Promise.all([signs.reload(), tasks.reload()])
  useShownAgain(refresh)
  watch(useToday(), refresh)

  return { info, sign, tasks, notices, isStudent, isClassTeacher, isIncomplete, refresh }
}
