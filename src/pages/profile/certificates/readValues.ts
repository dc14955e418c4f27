/*
 * Turns a certificate row into the values for its template's numbered placeholders. The kind picks
 * a reader, the reader fetches the detail record through a store action, and the template's
 * generation decides which builder shapes it. The holder's portrait is then laid over the result.
 */
import { certificateKinds, type Certificate, type CertificateTemplate } from '@/api/certificates'
import { rootVm } from '@/commons/rootView'
import {
  getCourseCert,
  getNewClassCert,
  getNewGeneralCert,
  markupValues,
  portraitPlace,
  type CertificateValues,
} from './values'

type Kind = keyof typeof readers
type Reader = (row: Certificate, isMarkup: boolean) => Promise<CertificateValues>

/**
 * Added after the builders have escaped their texts, so the path stays as it came. The default
 * covers only an undefined portrait; null would pass through.
 */
const withPortrait = (values: CertificateValues, { headPortrait = '' }: { headPortrait?: string }) => ({
  ...values,
  [portraitPlace]: headPortrait,
})

/** Each kind has its own record, and says other things in each generation of templates. */
const readers = {
  async course(row, isMarkup) {
    const { body } = await rootVm.$store.dispatch('getcoursCertificate', row.id)
    return withPortrait(isMarkup ? markupValues.course(body, row) : getCourseCert(body), body)
  },
  // Subjects have their own store action but share both builders with courses.
  async subject(row, isMarkup) {
    const { body } = await rootVm.$store.dispatch('getsubjectCertificate', row.id)
    return withPortrait(isMarkup ? markupValues.course(body, row) : getCourseCert(body), body)
  },
  async class(row, isMarkup) {
    const { body } = await rootVm.$store.dispatch('getclassCertificate', row.id)
    return withPortrait(isMarkup ? markupValues.class(body, row) : getNewClassCert(body), body)
  },
  async exam(row, isMarkup) {
    const { body } = await rootVm.$store.dispatch('getexamCertificate', row.id)
    const values = isMarkup
      ? markupValues.exam(body, row)
      : getNewGeneralCert(body, { title: row.name, isExam: true })
    return withPortrait(values, body)
  },
  // Takes no markup flag, so both generations of templates get the same values. Without isExam the
  // root organization is named and places 10 and 11 stay out.
  async position(row) {
    const { body } = await rootVm.$store.dispatch('getpositionCertificate', row.id)
    return withPortrait(getNewGeneralCert(body, { title: row.name }), body)
  },
} satisfies Record<string, Reader>

/**
 * Practice exams are read as exams. A number that is not listed gives undefined, which ends
 * readValues before anything is fetched.
 */
const kindNames: Record<number, Kind | undefined> = {
  [certificateKinds.course]: 'course',
  [certificateKinds.subject]: 'subject',
  [certificateKinds.class]: 'class',
  [certificateKinds.exam]: 'exam',
  [certificateKinds.practiceExam]: 'exam',
  [certificateKinds.position]: 'position',
}

/** What a certificate says; nothing when its kind is unknown. */
export async function readValues(
  kind: number,
  row: Certificate,
  { newFlag }: CertificateTemplate,
): Promise<CertificateValues | undefined> {
  const name = kindNames[kind]
  // A template with newFlag set gets the values for boxes; one without it gets those for markup.
  return name && readers[name](row, !newFlag)
}
