/*
 * Fetches what is needed to show a section's file: file records, video sources and stream tokens,
 * SCORM trees and visits, and document contents. Nothing is committed to the store, so each result
 * goes to the caller. Some actions resolve to the whole response and others to its body, which a
 * caller has to tell apart by the return type. Two of them reuse `getFileInfo` through `dispatch`.
 */
import { courseAPI, type FileRecord, type ScormNode, type VideoSource } from '@/api/courseStudy'
import { systemAPI } from '@/api/system'
import { whileBusy } from '@/commons/feedback/busy'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import type { Context } from '../types'
import type { StudyState } from './state'

type StudyContext = Context<StudyState>

/**
 * `id` becomes part of the path, while `params` are sent unchanged as the query.
 */
interface FileQuery {
  params: { isCloud?: number; businessId?: string; clientType?: number; [field: string]: unknown }
  /** The section's resource id. */
  id: string
}

/**
 * Callers wait for this request but do not use its reply; the token is not passed on to them.
 */
const createToken = (attachmentId: string) => request(systemAPI.createM3u8Token, { params: { attachmentId } })

/** The files of sections. */
export const fileActions = {
  getFileInfo: (_: StudyContext, id: string): Promise<HttpResponse<FileRecord>> =>
    request(pathWith(systemAPI.getFileInfo, { id })),

  /** The file of an e-book. */
  componentsEpubScanView: (
    { dispatch }: StudyContext,
    { id }: { id: string },
  ): Promise<HttpResponse<FileRecord>> => dispatch('getFileInfo', id),

  getFileInfoWithCloud: (_: StudyContext, { params, id }: FileQuery): Promise<HttpResponse<FileRecord>> =>
    request(pathWith(courseAPI.getFileInfoWithCloud, { id }), { params }),

  getVideoUrlNew: (
    _: StudyContext,
    params: { isCloud?: number; businessId: string; attachmentId?: string; appFlag: 1 },
  ): Promise<HttpResponse<VideoSource[]>> => request(courseAPI.getVideoUrlNew, { params }),

  /** The available resolutions of a video. If streams need a token, it is requested first. */
  async getMp4FileInfoWithCloud(
    _: StudyContext,
    { params, id, aliflag }: FileQuery & { aliflag?: boolean },
  ): Promise<HttpResponse<VideoSource[]>> {
    const reply = await request(pathWith(courseAPI.getMp4Files, { id }), { params })
    // Awaited before the reply is returned, so the caller does not get the sources until the token
    // request is done. If that request fails, the whole action rejects, although the sources were
    // loaded.
    if (aliflag) await createToken(id)
    return reply
  },

  /** The stream of one video. */
  async getM3U8FileInfo(
    _: StudyContext,
    { params, id, needToken }: FileQuery & { needToken?: boolean },
  ): Promise<HttpResponse<FileRecord> | undefined> {
    try {
      // The `await` is needed: without it a rejected promise would leave the `try` block and miss
      // the `catch`. Both requests run inside `whileBusy`, so the busy state covers the token too.
      return await whileBusy(async () => {
        const reply = await request(pathWith(courseAPI.getM3u8FileInfo, { id }), { params })
        if (needToken) await createToken(id)
        return reply
      })
    } catch (error) {
      console.log('video addresses:', error)
      // A failure of either request ends here, so callers have to check for `undefined` instead of
      // catching an error.
      return undefined
    }
  },

  getScormTree: (_: StudyContext, attachmentId: string): Promise<HttpResponse<ScormNode[]>> =>
    request(pathWith(courseAPI.getScormTree, { id: attachmentId })),

  // `ids` is one text that is sent as it is; the action does not join a list.
  async getFileArr(_: StudyContext, ids: string): Promise<FileRecord[]> {
    return (await request(systemAPI.getFileArr, { params: { ids } })).body
  },

  /** The file of a submitted work. */
  async getLookWorkFile({ dispatch }: StudyContext, id: string): Promise<FileRecord> {
    return (await dispatch('getFileInfo', id)).body
  },

  /** An encrypted document, as base64 text. */
  async getDocUrl(_: StudyContext, address: string): Promise<string> {
    // The address is used as given by the caller, without a path from the API tables.
    return (await request<string>(address)).body
  },

  /** Starts a visit to an item of a SCORM package. The package's player needs the returned id. */
  async getCourseScorm(
    _: StudyContext,
    params: { sectionId: string; courseId: string; scormId: string; clientType: 1 },
  ): Promise<{ id: string }> {
    return (await request(courseAPI.getCourseScorm, { params })).body
  },

  async getCourseWare(_: StudyContext, resourceId: string): Promise<{ viewUrl: string }> {
    return (await request(pathWith(courseAPI.getCourseWare, { id: resourceId }))).body
  },
}
