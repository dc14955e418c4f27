/*
 * Wraps the HTTP calls for certificates from outside: create, update, change of status, and lookup
 * by id or by company. The two saving calls hand back what the client returns, while the others
 * unwrap the body.
 */
import { outsideCertificateAPI, type OutsideCertificate } from '@/api/certificates'
import { postForm, putForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { Marked } from '@/commons/keeping/sendOnce'

type Sent = Partial<OutsideCertificate>

export const newOutsideCertApi = (certificate: Sent & Marked) =>
  postForm(outsideCertificateAPI.save, certificate)
/**
 * The id goes into the path and is left out of the body. The type allows it to be absent, so the
 * caller has to make sure it is there.
 */
export const updateOutsideCertApi = ({ id, ...certificate }: Sent & Marked) =>
  putForm(pathWith(outsideCertificateAPI.saved, { id: id! }), certificate)

/** 0 withdraws it. Without `result` the auditor was faster. */
export const updateStatusApi = async (change: { id: string; status: number }) =>
  (await putForm(outsideCertificateAPI.status, change)).body

export const findOutsideCertByIdApi = async (id: string) =>
  (await request(pathWith(outsideCertificateAPI.saved, { id }))).body

/** The certificates that a company knows. */
export const getOutsideCertNamesApi = async (rootOrganizationId: string) =>
  (
    await request(outsideCertificateAPI.names, {
      params: { organizationId: rootOrganizationId },
    })
  ).body
