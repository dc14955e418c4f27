import { computed } from 'vue'
import { useRoute } from 'vue-router'
import type { StudyTask, Work, WorkReply } from '@/api/homework'
import type { WorkTodo } from '@/api/message'
import { toast } from '@/commons/feedback/toast'
import { whileBusy } from '@/commons/feedback/busy'
import { thisPage } from '@/commons/feedback/thisPage'
import { isTimeSure } from '@/commons/http/serverTime'
import { handedOver, openWith } from '@/commons/items/handOver'
import { memberId } from '@/commons/member/signedIn'
import { t } from '@/commons/texts/i18n'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'
import { withOwnFile } from './attachments'
import { draftOf, leaveCopy } from './draft'

/** Addresses say "null" where they know no id. */
const given = (id: unknown) => (id && id !== 'null' ? String(id) : undefined)

/** What a reviewer reads of a work. */
export const asRead = ({ title, content, attachmentId, commitTime }: WorkReply) => ({
  title,
  content,
  attachmentId,
  commitTime,
})

/** A study task with one member's work on it, and the ways to hand that in. */
export function useHomework() {
  const { params, query } = useRoute()
  const { dispatch } = useStore()
  const workId = given(params.id)
  const taskId = given(params.taskId)
  const author = given(query.memberId)

  async function load(): Promise<{ task: StudyTask; work?: WorkReply }> {
    if (!taskId) {
      const work = await dispatch('messageStudyTaskStudent', workId!)
      return { task: await dispatch('messageStudyTask', work.taskId), work }
    }
    if (workId) {
      const [task, work] = await Promise.all([
        dispatch('messageStudyTask', taskId),
        dispatch('messageStudyTaskStudent', workId),
      ])
      return { task, work }
    }
    const task = await dispatch('messageStudyTask', taskId)
    const owed = task.members?.[0]
    if (!owed) return { task }
    const work = await dispatch('messageStudyTaskStudentOther', {
      taskId: owed.taskId,
      memberId: author ?? memberId(),
    })
    return { task, work }
  }
  /** Who comes from the list of works to judge has its row: a reply need not tell that again. */
  const { toJudge } = handedOver<{ toJudge: WorkTodo }>()
  const whole = (work: WorkReply): Work => ({
    isReviewer: Boolean(toJudge),
    // Classes number the state of a work in their own way.
    isClassWork: Boolean(toJudge && toJudge.finishStatus === undefined),
    finishStatus: toJudge && (toJudge.finishStatus ?? (toJudge.approvalStutas === undefined ? 3 : undefined)),
    ...work,
    id: work.id ?? workId ?? '',
    // Authors come by their task: whose work was asked for by its own id, only the work or its address tells.
    memberId: work.memberId ?? author ?? (workId ? '' : memberId()),
  })
  const homework = useRecord(async () => {
    const { task, work } = await load()
    return { task, work: work && (await withOwnFile(whole(work))) }
  })
  const work = computed(() => homework.value?.work)

  /** A reviewer never writes, whether the work tells whose it is or not. */
  const isAuthor = computed(() => !toJudge && (work.value?.memberId ?? author ?? memberId()) === memberId())
  /** The class shows a work whose time is over. */
  const isViewOnly = query.businessView === '1'
  const mayWrite = computed(
    () => isAuthor.value && !isViewOnly && [undefined, 3, 4].includes(work.value?.finishStatus),
  )
  const mayJudge = computed(() => Boolean(work.value?.isReviewer && work.value.finishStatus === 3))

  /** Works known only by their own id would else share one draft. */
  const place = () => ({ task: taskId ?? work.value!.taskId, member: author ?? memberId() })
  async function goWorkEdit(here = thisPage()) {
    await whileBusy(homework.reload)
    if (homework.failed || !mayWrite.value) return undefined
    const { task, member } = place()
    const copy = draftOf(work.value)
    const { title, content, contentTxt: text } = copy
    if (work.value)
      await dispatch('editMutation', { mutation: 'SET_ARTICLE_ITEMS_ASK', value: { title, content, text } })
    await leaveCopy(task, member, copy)
    return here.push({ name: 'workEdit', params: { taskId: task }, query: { memberId: member } })
  }

  /** Hands in for the first time: where the task has a window, only within it. */
  async function goWorkSubmit() {
    const [start, end] = [Number(query.startTime), Number(query.endTime)]
    const here = thisPage()
    if (!start || !end) return goWorkEdit(here)
    const now = await whileBusy(() => dispatch('getServiceTime'))
    if (!isTimeSure()) return toast(t('lkh.101892'))
    if (now < start) return toast(t('lkh.101891'))
    return now > end ? toast(t('lkh.101895')) : goWorkEdit(here)
  }

  const goWorkScore = () =>
    openWith(
      {
        name: 'HomeWorkScore',
        params: { id: work.value!.id },
        query: work.value!.isClassWork ? { type: 'class' } : {},
      },
      { hasWayBack: Boolean(history.state?.back), read: asRead(work.value!) },
    )

  return {
    homework,
    work,
    isAskedFor: Boolean(workId),
    mayWrite,
    mayJudge,
    goWorkEdit,
    goWorkSubmit,
    goWorkScore,
  }
}
