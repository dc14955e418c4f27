import type { OutsideCertificate } from '@/api/certificates'
import type { Wrong } from '@/commons/feedback/wrongField'
import { plainDay, readTime } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'

/** A certificate while the member fills it in: days are texts such as "2026-05-07". */
export interface OutsideForm {
  name: string
  outsideCertificateManagerId: string
  levelName: string
  levelId: string
  typeName: string
  typeId: string
  organizationName: string
  code: string
  issueTime: string
  /** 0: it expires. */
  expirationType: number
  expirationTime: string
  coverId: string
  coverPath: string
  /** Of a certificate that was there before: whose it is. */
  memberId?: string
  organizationId?: string
}

export const emptyForm = (): OutsideForm => ({
  name: '',
  outsideCertificateManagerId: '',
  levelName: '',
  levelId: '',
  typeName: '',
  typeId: '',
  organizationName: '',
  code: '',
  issueTime: '',
  expirationType: 0,
  expirationTime: '',
  coverId: '',
  coverPath: '',
})

export function formOf(record: OutsideCertificate): OutsideForm {
  const known = Object.fromEntries(
    Object.keys(emptyForm()).map(field => [field, record[field as keyof OutsideCertificate] ?? '']),
  )
  return {
    ...emptyForm(),
    ...known,
    name: record.certificateMangerName ?? '',
    memberId: record.member?.id,
    organizationId: record.organization?.id,
    issueTime: plainDay(record.issueTime),
    expirationTime: plainDay(record.expirationTime),
  }
}

/** A day of the member's own time zone. One that stays the same is told as it was: it may begin elsewhere. */
const timeOf = (day: string, before?: number | '') =>
  before && plainDay(before) === day ? before : readTime(day)?.getTime()

/** What travels; `before` is what stands of it already. */
export const recordOf = (form: OutsideForm, before?: OutsideCertificate) => ({
  ...form,
  issueTime: timeOf(form.issueTime, before?.issueTime),
  expirationTime:
    form.expirationType === 0 ? timeOf(form.expirationTime, before?.expirationTime) : ('' as const),
})

const missing = (text: string, field: string): Wrong => ({
  message: t(text) + t('lkh.outcert.488473'),
  field,
})

/** What is wrong with a form, first things first. `expired`: when the certificate that is renewed ran out. */
export function formVerify(form: OutsideForm, expired?: string): Wrong | undefined {
  const runsOut = form.expirationType === 0
  if (expired && runsOut && form.expirationTime === expired)
    return { message: t('lkh.outcert.423175'), field: 'expirationTime' }
  if (!form.name) return missing('lkh.217896365278236672', 'name')
  if (!form.organizationName.trim()) return missing('lkh.outcert.certified_agency', 'organizationName')
  if (!form.issueTime) return missing('lkh.outcert.777722', 'issueTime')
  if (runsOut && !form.expirationTime) return missing('lkh.outcert.371827', 'expirationTime')
  if (runsOut && form.issueTime >= form.expirationTime)
    return { message: t('lkh.outcert.702774'), field: 'expirationTime' }
  if (!form.code.trim()) return missing('lkh.outcert.667482', 'code')
  if (!form.coverPath) return missing('lkh.outcert.872430', 'coverPath')
  return undefined
}
