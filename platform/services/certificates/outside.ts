/*
 * Keeps certificates that members obtained elsewhere, from the form they fill in to the verdict
 * given on a demo page. Two fields carry the state: status is 0 for a draft, 1 when handed in and
 * 2 when expired, and auditStatus is 0 while undecided, 1 when approved and 2 when refused.
 * Members write through recordOf, which sets the verdict back to undecided, and the demo page
 * applies verdicts to the same rows.
 */
import type { Platform } from '../../types'
import { outsideCertificateAPI, type OutsideCertificate } from '../../../src/api/certificates'
import { systemAPI } from '../../../src/api/system'
import { pageOf, redirect, refuse, type Exchange } from '../../core/exchange'
import { demoPage, escapeHtml } from '../../core/page'
import type { OutsideRecord } from '../../data/certificates'

/**
 * The text fields taken over from a form. recordOf drops what is neither listed here nor handled
 * by name, and its type follows this list.
 */
const written = [
  'outsideCertificateManagerId',
  'levelName',
  'levelId',
  'typeName',
  'typeId',
  'code',
  'organizationName',
  'coverId',
  'coverPath',
] as const

/** Certificates of other bodies: members hand them in, auditors decide on them at `/demo/certificates`. */
export function outsideCertificates({ get, post, put, data, now }: Platform) {
  const { outside, names } = data.certificates

  function shown({ memberId, ...record }: OutsideRecord): OutsideCertificate {
    const name = names.find(({ id }) => id === record.outsideCertificateManagerId)
    const { fullName, companyId } = data.members.require(memberId)
    // The record is spread after the name entry, so its own id wins where both have one. An
    // unknown name adds nothing and leaves certificateMangerName undefined.
    return {
      ...name,
      ...record,
      certificateMangerName: name?.name,
      member: { id: memberId, fullName },
      organization: { id: companyId, name: data.organizations.require(companyId).name },
    }
  }
  const own = ({ member }: Exchange, id: string | undefined) =>
    outside.where({ memberId: member.id, id })[0] ?? outside.require(undefined)

  /** A member writes what it says, and whether it is handed in; the verdict is the auditor's. */
  function recordOf({ form }: Exchange) {
    const text = Object.fromEntries(written.map(field => [field, String(form[field] ?? '')]))
    // Type 0 means that it expires; any other value is stored as 1, with an empty expiry time.
    const expires = Number(form.expirationType) === 0
    if (!form.issueTime || (expires && Number(form.expirationTime) <= Number(form.issueTime)))
      refuse(3, 'It must expire after it was issued')
    // Every save starts with auditStatus 0, so changing an approved certificate means that it must
    // be decided again.
    return {
      ...(text as Record<(typeof written)[number], string>),
      issueTime: Number(form.issueTime),
      expirationType: expires ? 0 : 1,
      expirationTime: expires ? Number(form.expirationTime) : ('' as const),
      status: Number(form.status) === 1 ? 1 : 0,
      auditStatus: 0,
    }
  }

  get(systemAPI.outsideCertList, ({ member, query }) => {
    // Query values are strings, so "0" is truthy and filters for 0; only an absent or empty value
    // leaves the field out.
    const wanted = (['status', 'auditStatus'] as const).filter(field => query[field])
    const rows = outside
      .where({ memberId: member.id })
      .filter(row => wanted.every(field => row[field] === Number(query[field])))
    // The filter has made a new array, so reversing it does not disturb the table.
    return pageOf(rows.reverse().map(shown), query)
  })
  get(outsideCertificateAPI.names, () => names)
  put(outsideCertificateAPI.status, exchange => {
    const record = own(exchange, exchange.form.id)
    // The only change allowed here is taking back an undecided certificate. Anything else leaves
    // the record alone and answers false.
    if (record.auditStatus !== 0 || Number(exchange.form.status) !== 0) return { result: false }
    record.status = 0
    return { result: true }
  })
  post(outsideCertificateAPI.save, exchange => {
    // The owner is set last and comes from the signed-in member, not from the form.
    outside.insert({ ...recordOf(exchange), memberId: exchange.member.id })
  })
  get(outsideCertificateAPI.saved, exchange => shown(own(exchange, exchange.params.id)))
  put(outsideCertificateAPI.saved, exchange => {
    Object.assign(own(exchange, exchange.params.id), recordOf(exchange))
  })

  const verdicts: Record<string, Partial<OutsideRecord>> = {
    Approve: { auditStatus: 1 },
    Refuse: { auditStatus: 2 },
    Expire: { status: 2 },
  }
  get('demo/certificates', () => {
    const forms = outside
      .all()
      .filter(({ status, auditStatus }) => status === 1 && auditStatus !== 2)
      .map(record => {
        const { certificateMangerName = '', member } = shown(record)
        // Refused and expired records were filtered out above, so what is not undecided here is
        // approved and can only expire.
        const deeds = record.auditStatus === 0 ? ['Approve', 'Refuse'] : ['Expire']
        const buttons = deeds.map(deed => `<button name="deed" value="${deed}">${deed}</button>`)
        return `<form method="post"><p>${escapeHtml(`${member!.fullName}: ${certificateMangerName}`)}</p><input type="hidden" name="id" value="${record.id}">${buttons.join(' ')}</form>`
      })
    return demoPage('Certificates of other bodies', forms.join('') || '<p>Nothing waits.</p>')
  })
  post('demo/certificates', ({ form }) => {
    const record = outside.require(form.id)
    // An unknown deed finds no verdict, and assigning undefined changes nothing.
    Object.assign(record, verdicts[form.deed])
    if (form.deed === 'Expire') record.expirationTime = now()
    return redirect('/demo/certificates')
  })
}
