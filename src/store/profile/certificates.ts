/*
 * Requests the member's certificates, their kinds and their templates, and returns whole
 * responses, so callers read the body themselves. Simple requests are built by `sends` from a
 * method, an address and the name or form of the payload; those that need their parameters
 * rearranged call `http` directly. Nothing is kept in the store.
 */
import {
  certificateAPI,
  type Certificate,
  type CertificateKind,
  type CertificateTemplate,
  type ClassCertificate,
  type CourseCertificate,
  type ExamCertificate,
  type OutsideCertificate,
  type PositionCertificate,
} from '@/api/certificates'
import { examAPI } from '@/api/exam'
import type { Page } from '@/api/records'
import { http } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { defineModule, type Callable } from '../types'
import { sends } from './oneRequest'

/**
 * `url` and `addParams` steer the request and are taken out of the query; the other fields are
 * sent as they are.
 */
interface CertificateQuery {
  /** The path of the list for one kind. */
  url: string
  page: number
  pageSize: number
  /** Further filters of the list. */
  addParams?: object
}

/** The member's certificates, and their templates. */
const certificates = defineModule({
  // Empty, and `ProfileState` in `index.ts` doesn't list this part. A field added here needs an
  // entry there to be visible to the types.
  state: () => ({}),
  actions: {
    // `addParams` is spread last, so a filter of the same name replaces a paging value: `page: 1`
    // with `addParams: { page: 2 }` asks for page 2. If it is missing, the spread adds nothing.
    getCertlist: (
      _,
      { url, addParams, ...page }: CertificateQuery,
    ): Promise<HttpResponse<Page<Certificate | OutsideCertificate>>> =>
      http.get(url, { params: { ...page, ...addParams } }),
    /** The kinds of certificates. */
    getCertName: (
      _,
      templateIds: readonly string[],
    ): Promise<HttpResponse<{ id: string; type: CertificateKind }[]>> =>
      http.get(certificateAPI.names, { params: { ids: templateIds.join() } }),
    getCertTempById: sends<string, CertificateTemplate>('get', certificateAPI.template, 'id'),

    getcoursCertificate: sends<string, CourseCertificate>('get', certificateAPI.courseCertificate, 'id'),
    getsubjectCertificate: sends<string, CourseCertificate>('get', certificateAPI.subjectCertificate, 'id'),
    getclassCertificate: sends<string, ClassCertificate>('get', certificateAPI.classCertificate, 'id'),
    getexamCertificate: sends<string, ExamCertificate>('get', certificateAPI.examCertificate, 'id'),
    getpositionCertificate: sends<string, PositionCertificate>(
      'get',
      certificateAPI.positionCertificate,
      'id',
    ),

    // The following actions are only used by code outside the client.
    getMyCertificate: (_, id: string): Promise<HttpResponse<Certificate>> =>
      http.get(certificateAPI.myCertificateDetail, { params: { id } }),
    /** `address` is the full address of a list. */
    getDataList: (_, address: string): Promise<HttpResponse> => http.get(address),
    cancelSingUp: sends<Record<string, unknown>>('post', examAPI.cancelSignUps, 'form'),
  },
})
export default certificates

declare module '../types' {
  interface Actions extends Callable<typeof certificates.actions> {}
}
