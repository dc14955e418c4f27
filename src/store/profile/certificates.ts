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

interface CertificateQuery {
  /** The list of one kind. */
  url: string
  page: number
  pageSize: number
  /** What else the list is filtered by. */
  addParams?: object
}

/** The member's certificates, and how they are drawn. */
const certificates = defineModule({
  state: () => ({}),
  actions: {
    getCertlist: (
      _,
      { url, addParams, ...page }: CertificateQuery,
    ): Promise<HttpResponse<Page<Certificate | OutsideCertificate>>> =>
      http.get(url, { params: { ...page, ...addParams } }),
    /** What kinds the templates serve. */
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

    // Only code outside the client calls what follows.
    getMyCertificate: (_, id: string): Promise<HttpResponse<Certificate>> =>
      http.get(certificateAPI.myCertificateDetail, { params: { id } }),
    /** Takes the whole address of a list. */
    getDataList: (_, address: string): Promise<HttpResponse> => http.get(address),
    cancelSingUp: sends<Record<string, unknown>>('post', examAPI.cancelSignUps, 'form'),
  },
})
export default certificates

declare module '../types' {
  interface Actions extends Callable<typeof certificates.actions> {}
}
