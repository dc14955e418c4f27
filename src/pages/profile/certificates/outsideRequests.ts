import {
  outsideCertificateAPI,
  type OutsideCertificate,
  type OutsideCertificateName,
} from '@/api/certificates'
import { postForm, putForm, request } from '@/commons/http/client'
import type { Marked } from '@/commons/keeping/sendOnce'

type Sent = Partial<OutsideCertificate>

export const newOutsideCertApi = (certificate: Sent & Marked) =>
  postForm<{ id: string }>(outsideCertificateAPI.save, certificate)
export const updateOutsideCertApi = ({ id, ...certificate }: Sent & Marked) =>
  putForm(`${outsideCertificateAPI.save}/${id}`, certificate)

/** 0 withdraws it. Without `result` the auditor was faster. */
export const updateStatusApi = async (change: { id: string; status: number }) =>
  (await putForm<{ result: boolean }>(outsideCertificateAPI.status, change)).body

export const findOutsideCertByIdApi = async (id: string) =>
  (await request<OutsideCertificate>(`${outsideCertificateAPI.save}/${id}`)).body

/** The certificates that a company knows. */
export const getOutsideCertNamesApi = async (rootOrganizationId: string) =>
  (
    await request<OutsideCertificateName[]>(outsideCertificateAPI.names, {
      params: { organizationId: rootOrganizationId },
    })
  ).body
