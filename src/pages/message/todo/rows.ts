import type { ApprovalTodo, PaperTodo, PositionTodo, ReportTodo, SurveyTodo, WorkTodo } from '@/api/message'
import { dateMinute, type Time } from '@/commons/formats/time'
import { captioned, t } from '@/commons/texts/i18n'

/** What a row of the to-do list shows. */
export interface TodoRow {
  title: string
  badge?: Badge
  lines: string[]
  action?: string
  /** The action leads somewhere. */
  arrow?: boolean
}
export interface Badge {
  text: string
  tone: 'success' | 'warning' | 'danger' | 'quiet' | 'accent'
}

const badge = (key: string, tone: Badge['tone']): Badge => ({ text: t(key), tone })
/**
 * Only undefined drops the line: a report with 0 finished still shows its 0.
 */
const line = (key: string, value?: string | number) => (value === undefined ? [] : [captioned(key, value)])
/**
 * Stricter than line: any falsy time drops the line, a 0 as well.
 */
const time = (key: string, at: Time) => (at ? line(key, dateMinute(at)) : [])

const waits = () => badge('lkh.202420', 'warning')
const passed = () => badge('lkh.101905', 'success')
const failed = () => badge('lkh.202405', 'danger')

/** Homework and positions of a class have a numbering of their own. */
const classVerdict = (status?: number | null) => (status === 0 ? passed() : status === 1 ? failed() : waits())

export function surveyRow({ finishStatus, classActivity }: SurveyTodo): TodoRow {
  // A status outside this table, such as 2, gets the quiet badge alone, with neither action nor
  // arrow.
  const states: Record<number, Partial<TodoRow>> = {
    0: { badge: badge('lkh.101923', 'danger'), action: t('lkh.101922'), arrow: true },
    1: { badge: badge('lkh.101924', 'success'), action: t('lkh.105050') },
  }
  return {
    title: captioned('lkh.101823', classActivity.classInfo.className),
    lines: [classActivity.businessName, ...time('lkh.105187', classActivity.endTime)],
    ...(states[finishStatus] ?? { badge: badge('lkh.105146', 'quiet') }),
  }
}

const examSources: Record<number, string> = {
  1: 'lkh.213528915052990464',
  2: 'lkh.213528927786897408',
  3: 'lkh.213528943536508928',
  4: 'lkh.213528956207501312',
  5: 'lkh.213528971931947008',
  6: 'lkh.213528884220661760',
}
/**
 * Shows the number as it comes, so callers scale it first: papers divide by 100, works by 10.
 */
const score = (value: number) => `${t('lkh.105077')} ${value} ${t('lkh.105068')}`

/** Nothing for a paper that is gone. */
export function paperRow({ examRecord, submitTime, type }: PaperTodo): TodoRow | undefined {
  if (!examRecord) return undefined
  const { exam, member } = examRecord
  // A paper of type 2 shows its score even before it has a submitTime, and keeps its arrow as long
  // as that is missing.
  const showsScore = Boolean(submitTime) || type === 2
  // A stored 8550 reads as 85.5. A score of 0 is shown as 0; only an undefined one becomes a dash.
  const reached = examRecord.score === undefined ? `${t('lkh.105077')} -` : score(examRecord.score / 100)
  // Two times are in play: the paper's own submitTime settles the row and is then shown, while an
  // open row shows the submitTime of the exam record.
  return {
    title: t(examSources[exam.sourceType ?? 0] ?? ''),
    badge: submitTime ? badge('lkh.101920', 'success') : badge('lkh.1067704', 'warning'),
    lines: [
      ...line('lkh.101837', exam.name),
      ...(exam.anonymityMark ? [] : line('lkh.101919', member.fullName)),
      ...line('lkh.101821', member.organization?.name),
      ...(submitTime ? time('lkh.101918', submitTime) : time('lkh.105234', examRecord.submitTime)),
    ],
    action: showsScore ? reached : t('lkh.101828'),
    arrow: !submitTime,
  }
}

const homeworkOf: Record<number, string> = {
  1: 'lkh.client.message.courseHomework',
  2: 'lkh.client.message.subjectHomework',
  3: 'lkh.client.message.classHomework',
}
/**
 * Here 1 means passed, whereas classVerdict reads 1 as failed, so the two numberings must not be
 * mixed. A status that is not in the table leaves the row without a badge.
 */
const studyVerdicts: Record<number, () => Badge> = { 1: passed, 2: passed, 3: waits, 4: failed }
const positionVerdicts: Record<number, () => Badge> = { 3: waits, 5: passed }

export function workRow(work: WorkTodo): TodoRow {
  const { finishStatus, approvalStutas, studyTask, member } = work
  // A finishStatus other than 0 decides alone, and only 3 waits. Without one, the work waits as
  // long as approvalStutas is undefined.
  const isWaiting = finishStatus ? finishStatus === 3 : approvalStutas === undefined
  // A stored 85 reads as 8.5; a score of 0 is treated like a missing one and gets the fixed text.
  const reached = work.score ? score(work.score / 10) : t('lkh.105048')
  // Names come from the nested study task and member first, and from the flat fields of the work
  // where those are absent.
  return {
    title: t(homeworkOf[studyTask?.businessType ?? 3] ?? 'lkh.202417'),
    badge: finishStatus ? studyVerdicts[finishStatus]?.() : classVerdict(approvalStutas),
    lines: [
      ...line('lkh.101917', studyTask?.name ?? work.taskName),
      ...line('lkh.101820', member?.fullName ?? work.submitName),
      ...line('lkh.105069', member?.organization?.name ?? work.orgName),
      ...(isWaiting ? time('lkh.105234', work.commitTime) : time('lkh.101918', work.auditTime)),
    ],
    action: isWaiting ? t('lkh.101832') : reached,
    arrow: isWaiting,
  }
}

export function reportRow({ status, classInfo, reportNum, reportNumFinish, endTime }: ReportTodo): TodoRow {
  // Only 0 and 1 offer an action and an arrow; any other status gets the quiet badge and no way
  // on.
  const isOpen = status === 0 || status === 1
  return {
    title: classInfo.className,
    badge:
      status === 0
        ? badge('lkh.101818', 'danger')
        : status === 1
          ? badge('lkh.101916', 'success')
          : badge('lkh.105146', 'quiet'),
    lines: [
      ...line('lkh.101824', reportNum),
      ...line('lkh.101817', reportNumFinish),
      ...time('lkh.105187', endTime),
    ],
    action: isOpen ? t('lkh.101829') : undefined,
    arrow: isOpen,
  }
}

/**
 * A missing approvalType is looked up as 0, which has no entry, and so gets the general name.
 */
const approvalNames: Record<number, string> = { 1: 'lkh.105055', 2: 'lkh.105059', 3: 'lkh.105059' }

/**
 * Badge and action are the same for every approval: whether its task still exists is asked only on
 * opening, in goApprovalDeatils.
 */
export const approvalRow = (approval: ApprovalTodo): TodoRow => ({
  title: `${t('lkh.101823')}【${t(approvalNames[approval.approvalType ?? 0] ?? 'lkh.216867366989074432')}】`,
  badge: badge('lkh.105220', 'accent'),
  lines: [
    ...line('lkh.213528866344538112', approval.approvalContent),
    ...line('lkh.101820', approval.originator),
    ...line('lkh.105069', approval.organizationName),
    ...time('lkh.105234', approval.startTime),
  ],
  action: t('lkh.105050'),
})

/**
 * A status of 0 or none falls back to approvalStutas, much as in workRow. Action and arrow do not
 * depend on the verdict.
 */
export const positionRow = (audit: PositionTodo): TodoRow => ({
  title: t('lkh.213528884220661760'),
  badge: audit.status ? positionVerdicts[audit.status]?.() : classVerdict(audit.approvalStutas),
  lines: [
    ...line('lkh.105173', audit.position.name),
    ...line('lkh.101820', audit.member?.fullName ?? audit.submitName),
    ...line('lkh.105069', audit.member?.organization?.name ?? audit.orgName),
  ],
  action: t('lkh.101832'),
  arrow: true,
})
