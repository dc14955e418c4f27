import type { ApprovalTodo, PaperTodo, PositionTodo, ReportTodo, SurveyTodo, WorkTodo } from '@/api/message'
import { showFailure } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { toast } from '@/commons/feedback/toast'
import { openWith } from '@/commons/items/handOver'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** The class has ended. */
const ended = 7

export function satisfiedResearch({ classActivity }: SurveyTodo, index: number) {
  const { businessId, businessName, ownerId, startTime, endTime, finishStatus, classInfo } = classActivity
  // A finishStatus of 1 gets through even when the class has ended; any other stops here with the
  // toast.
  if (finishStatus !== 1 && classInfo.status === ended) return toast(t('lkh.213528897130729472'))
  return rootVm.$store.dispatch('before_research', {
    id: businessId,
    businessId: ownerId,
    title: businessName,
    vm: rootVm,
    start: startTime,
    end: endTime,
    index,
  })
}

/** Opens a paper to mark, unless somebody else has marked it meanwhile. */
export async function markPaper(paper: PaperTodo, index: number, reload: () => unknown) {
  const here = thisPage()
  const { targetId, submitTime, type } = paper
  // A paper with a submitTime is settled, so nothing is asked and nothing opens.
  if (submitTime) return
  const { dispatch } = rootVm.$store
  try {
    const { status } = await dispatch('messageMarkPaper', targetId)
    if (status === 1) {
      const params = { id: targetId, item: index, remark: type === 2 ? 1 : 0 }
      await here.push({ name: 'exam-markpaper', params })
      return
    }
    toast(t('lkh.1073005'))
    // The list is read again only after a truthy answer. Awaiting reload lets its failure reach
    // the catch below too.
    if (await dispatch('messageAgencyMark', targetId)) await reload()
  } catch (failure) {
    showFailure(failure)
  }
}

export const goWorkDetails = (toJudge: WorkTodo) => {
  // A work without its task finds it by itself.
  const { id, taskId = 'null', memberId: author } = toJudge
  // The address carries only the ids; the whole row is handed over beside it.
  return openWith({ name: 'workDetails', params: { id, taskId }, query: { memberId: author } }, { toJudge })
}

export const goReportDeatils = ({ id, classInfo }: ReportTodo) =>
  openWith(
    { name: 'center-class-report', params: { id: classInfo.id ?? id } },
    { title: classInfo.className },
  )

export const goPositionAudit = ({ id, position }: PositionTodo) =>
  openWith({ name: 'center-position-audit', params: { id } }, { title: position.name })

/**
 * The index is not needed here, but holds the place so that reload arrives third.
 */
export async function goApprovalDeatils(approval: ApprovalTodo, _: number, reload: () => unknown) {
  const here = thisPage()
  const { processInstanceId: id, approvalType, approvalContent: title } = approval
  const { body } = await rootVm.$store.dispatch('ifExistTask', { processinessId: id, userId: memberId() })
  // A body means the task still waits, so the page opens as unApproved; without one the toast
  // appears and the list is read again.
  if (body) {
    const query = { type: 'unApproved', flag: 'message', approvalType }
    return here.openWith({ name: 'profile-myApproval-detail', params: { id }, query }, { title })
  }
  toast(t('lkh.client.message.approvalGone'))
  return reload()
}
