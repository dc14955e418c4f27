import type {
  Certificate,
  CertificateParam,
  ClassCertificate,
  CourseCertificate,
  ExamCertificate,
  PositionCertificate,
} from '@/api/certificates'
import { amount } from '@/commons/formats/amounts'
import { minuteTransformHour, plainDay } from '@/commons/formats/time'
import { rootVm } from '@/commons/rootView'
import { isolated, t } from '@/commons/texts/i18n'
import { escapeHtml } from '@/commons/texts/escapeHtml'

/** What a certificate says: the value for each numbered placeholder, as HTML. */
export type CertificateValues = Record<number, string>

/** The one value that is no text but the path of the holder's picture. */
export const portraitPlace = 9

/** 0 passed to 3 excellent. */
const scoreLevels = ['lkh.203073', 'lkh.203074', 'lkh.203075', 'lkh.203076']
const levelText = (level?: number) => t(scoreLevels[level ?? -1] ?? '')

const assessments: Record<number, string> = { 1: '合格', 2: '优秀' }
const assessmentText = (assessment?: number) => assessments[assessment ?? 0] ?? '暂无'

const rootOrganization = () => rootVm.global.currentUser?.rootOrganization?.name ?? ''
const examOrganization = ({ exam, member }: ExamCertificate) =>
  exam?.organizationName || member.organization?.name || rootOrganization()

/** Year, month and day, each a value of its own. */
const dayParts = (time?: number): (number | '')[] =>
  time ? plainDay(time).split('-').map(Number) : ['', '', '']
const dayInWords = (time?: number) => {
  const [year, month, day] = dayParts(time)
  return time ? `${year}年${month}月${day}日` : '永久'
}

const duration = (seconds?: number) => isolated(minuteTransformHour(seconds ?? 0))

type Value = string | number | undefined
/** Texts of members and courses are no markup. */
const escaped = (values: Record<number, Value>): CertificateValues =>
  Object.fromEntries(Object.entries(values).map(([at, value]) => [at, escapeHtml(String(value ?? ''))]))
/** Values that follow each other. */
const from = (start: number, ...values: Value[]) =>
  Object.fromEntries(values.map((value, at) => [start + at, value]))

const holder = (name?: string) => `<span class="member">${escapeHtml(name ?? '')}</span>`
const validityOf = ({ effectiveTime }: Pick<Certificate, 'effectiveTime'>) =>
  plainDay(effectiveTime) || t('lkh.certificate.valid.period.01')

/** The values of templates that are one piece of markup. */
export const markupValues = {
  course: (detail: CourseCertificate, row: Certificate): CertificateValues => ({
    ...escaped({
      ...from(0, detail.fullName, detail.courseName, detail.organizationName),
      ...from(3, ...dayParts(detail.issueTime), detail.num, validityOf(row)),
    }),
    8: holder(detail.username),
  }),
  class: (detail: ClassCertificate, row: Certificate): CertificateValues => ({
    ...escaped({
      ...from(0, detail.fullName, detail.className, detail.organizationName),
      ...from(3, ...dayParts(detail.issueTime), detail.num, validityOf(row)),
      10: assessmentText(detail.assessment),
    }),
    8: holder(detail.username),
  }),
  exam: (detail: ExamCertificate, row: Certificate): CertificateValues => ({
    ...escaped({
      ...from(0, detail.member.fullName, row.name, levelText(detail.scoreLevel), examOrganization(detail)),
      ...from(4, ...dayParts(detail.issueTime), detail.num),
      10: validityOf(row),
    }),
    8: holder(detail.member.name),
  }),
}

/** The values of templates that are made of boxes, for courses and subjects. */
export const getCourseCert = (detail: CourseCertificate): CertificateValues =>
  escaped({
    ...from(0, detail.fullName, detail.courseName, detail.organizationName),
    ...from(3, ...dayParts(detail.issueTime), detail.num, dayInWords(detail.effectiveTime), detail.username),
    10: detail.auditTime ? dayInWords(detail.auditTime) : duration(detail.studyTotalTime),
    11: dayParts(detail.finishTime).join('-'),
  })

/** The same for exams, and for whatever has only a title, as positions have. */
export function getNewGeneralCert(
  detail: ExamCertificate | PositionCertificate,
  { title, isExam }: { title: string; isExam?: boolean },
): CertificateValues {
  const exam = detail as ExamCertificate
  return escaped({
    ...from(0, detail.member.fullName, title, levelText(exam.scoreLevel)),
    3: isExam ? examOrganization(exam) : rootOrganization(),
    ...from(4, ...dayParts(detail.issueTime ?? detail.createTime), detail.num, detail.username),
    ...(isExam && from(10, dayInWords(exam.effectiveTime), amount(exam.score))),
  })
}

/** The same for training classes, with how the member did there. */
export function getNewClassCert(detail: ClassCertificate): CertificateValues {
  const { classStudent: student, classInfo } = detail
  return escaped({
    ...from(0, detail.fullName, detail.className, detail.organizationName),
    ...from(3, ...dayParts(detail.issueTime), detail.num, dayInWords(detail.effectiveTime), detail.username),
    10: assessmentText(detail.assessment),
    ...(student && {
      ...from(
        11,
        student.isReport === 1 ? '未报到' : '已报到',
        student.signedInNum ?? 0,
        `${student.obligatoryCompleteNum}/${student.obligatorySumNum}`,
        `${student.electiveCompleteNum}/${student.electiveSumNum}`,
      ),
      19: student.graduateStatus === 1 ? '未结业' : '已结业',
      20: `${amount(student.checkScore)}分`,
      23: duration(student.studyTime),
    }),
    ...(classInfo && {
      ...from(15, amount(classInfo.courseHour), amount(classInfo.credit)),
      ...from(21, dayParts(classInfo.startTime).join('-'), dayParts(classInfo.endTime).join('-')),
    }),
  })
}

export const placeOf = (paramCode: string) => Number(paramCode.slice(1, -1))

/** What the template's author wrote as examples. */
export const sampleValues = (params: readonly CertificateParam[]): CertificateValues =>
  escaped(
    Object.fromEntries(params.map(({ paramCode, paramExamples }) => [placeOf(paramCode), paramExamples])),
  )
