/*
 * Turns a class record into the short texts of its card: statistic lines, a time text and marks
 * for pending work. `status` steers the first two: it picks an order of line numbers from
 * `classStatOrder`, whose makers in `lines` return a text or something falsy, and it picks the
 * wording in `classTimeText`. `classStatLines` drops the falsy results before it cuts the list, so
 * a line without data makes room for the next. The marks depend on their two counts alone.
 */
import type { ManagedClass } from '@/api/classTeacher'
import { amountText } from '@/commons/formats/amounts'
import { dateFormat } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'

/** A share of a whole in percent; 0 without a whole. */
export const percentText = (part = 0, whole = 0, decimals = 0): string | number =>
  whole ? ((part / whole) * 100).toFixed(decimals) : 0
/**
 * A missing part counts as 0, and a missing or zero whole gives `0%` instead of a division by
 * zero.
 */
const percent = (part?: number, whole?: number, decimals?: number) => `${percentText(part, whole, decimals)}%`

/** What can be said of a class, each with its number: nothing where there is nothing to say. */
const lines: Record<number, (record: ManagedClass) => string | false | undefined | 0> = {
  1: ({ viewNumber }) => viewNumber && t('lkh.102495') + viewNumber,
  2: ({ isRegister, registerStartTime }) =>
    isRegister === 1 && dateFormat(registerStartTime) + t('lkh.102496'),
  3: ({ isRegister, registerEndTime }) => isRegister === 1 && dateFormat(registerEndTime) + t('lkh.102497'),
  // The head count decides whether the line appears; a missing `reportCount` still shows, as
  // `0/12`.
  4: ({ isReport, reportCount = 0, studentTotalNum: all }) =>
    isReport === 2 && all && `${t('lkh.102498')}${reportCount}/${all}`,
  5: ({ totalClassSignNum = 0, totalNeedSignNum: due }) =>
    due && `${t('lkh.102499')}${totalClassSignNum}/${due}`,
  6: ({ totalSubmitReportNum = 0, totalNeedSubmitReportNum: due }) =>
    due && `${t('lkh.102500')}${totalSubmitReportNum}/${due}`,
  7: ({ studentTotalNum }) => studentTotalNum && t('lkh.102501') + studentTotalNum,
  // The reverse of its neighbours: it speaks up when there are no activities.
  8: ({ totalActivityNum }) => !totalActivityNum && t('lkh.102502'),
  // Always yields a line, since even 0 becomes a non-empty text once joined. In state 5 it
  // therefore takes a place whenever it is reached.
  9: ({ processActivityNum = 0 }) => processActivityNum + t('lkh.102503'),
  // The whole is every started activity times every student: with 3 activities, 12 students and 18
  // completions it is 18 / 36, or `50%`.
  10: ({ finishActivityNum, studentFinishStartActivityNum, startActivityNum = 0, studentTotalNum = 0 }) =>
    finishActivityNum &&
    t('lkh.102504') + percent(studentFinishStartActivityNum, startActivityNum * studentTotalNum),
  // A part of 0 gives no line here, not `0%`; the two lines below do the same.
  11: ({ assessmentStudentNum: part, studentTotalNum: all }) =>
    part && all && t('lkh.102505') + percent(part, all),
  12: ({ excellentStudentNum: part, studentTotalNum: all }) =>
    part && all && t('lkh.102506') + percent(part, all),
  13: ({ studentGraduationNum: part, studentTotalNum: all }) =>
    part && all && t('lkh.102507') + percent(part, all),
  14: ({ closeItemTime, actualMoney }) =>
    closeItemTime && actualMoney && t('lkh.102508') + amountText(actualMoney) + t('lkh.215034792150962176'),
  15: ({ satisfaction }) => satisfaction && t('lkh.102509') + percent(satisfaction, 10_000, 1),
  16: ({ closeItemTime }) => closeItemTime && t('lkh.102510') + dateFormat(closeItemTime),
}

/** What matters most in each state comes first. */
export const classStatOrder: Record<number, readonly number[]> = {
  2: [8, 2, 1, 6, 4, 7],
  3: [3, 6, 7, 4, 5, 8],
  4: [4, 6, 7, 5, 8],
  5: [11, 12, 9, 10, 13, 5, 4, 6, 7],
  6: [13, 11, 12, 15, 10],
  7: [16, 13, 14, 15, 11, 12],
}

/**
 * At most `most` lines, in the order of the state; a state without an order gives none. Each
 * number in `classStatOrder` needs its maker in `lines`, as the `!` lets a gap pass the type check
 * and the call would then throw.
 */
export const classStatLines = (record: ManagedClass, most = 2): string[] =>
  (classStatOrder[record.status] ?? []).flatMap(number => lines[number]!(record) || []).slice(0, most)

/**
 * Past and future count alike, rounded down to whole minutes: 1500 minutes are 1 day, 1 hour and 0
 * minutes.
 */
export function timeDistance(time: number, now = Date.now()) {
  const minutes = Math.floor(Math.abs(time - now) / 60_000)
  return { days: Math.floor(minutes / 1440), hours: Math.floor((minutes % 1440) / 60), min: minutes % 60 }
}

/** How long until the class begins or ends, or since then. */
export function classTimeText({ status, startTime, endTime }: ManagedClass, now = Date.now()): string {
  const fromStart = timeDistance(startTime, now)
  const toEnd = timeDistance(endTime, now)
  /** In days, or below a day in hours and minutes. */
  const told = ({ days, hours, min }: typeof fromStart, inDays: () => string, inHours: string) =>
    days ? inDays() : t(inHours, [hours, min])
  // The state chooses the wording, because the distance itself has lost its sign. States 2 to 4
  // count to the start, 5 joins both distances, 6 counts from the end, and the rest get an empty
  // text.
  if (status >= 2 && status <= 4)
    return told(fromStart, () => fromStart.days + t('lkh.102471'), 'lkh.216711228700102656')
  if (status === 5)
    return (
      told(fromStart, () => t('lkh.216711530572550144', [fromStart.days]), 'lkh.216711719429476352') +
      told(toEnd, () => toEnd.days + t('lkh.197062'), 'lkh.216712166882021376')
    )
  if (status === 6)
    return told(toEnd, () => t('lkh.216712443311820800', [toEnd.days]), 'lkh.216712591580467200')
  return ''
}

/** What waits for the teacher in a class. */
export const classTodoMarks = ({ waitAuditStudentNum = 0, processAttendanceNum = 0 }: ManagedClass) => [
  ...(waitAuditStudentNum > 0
    ? [{ type: 'enlists' as const, value: waitAuditStudentNum + t('lkh.102468') }]
    : []),
  ...(processAttendanceNum > 0
    ? [{ type: 'sign' as const, value: processAttendanceNum + t('lkh.102469') }]
    : []),
]
