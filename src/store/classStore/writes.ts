/*
 * Holds the actions with which trainees and class teachers change sign-ins, leave, and groups.
 * Each sends one request and returns its response; the store is not touched, so lists on display
 * have to be read again or adapted by the caller.
 */
import { trainingAPI, type ClassLeaveDecision, type ClassSign, type TraineeGroup } from '@/api/training'
import { http, postForm, putForm } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import type { Marked } from '@/commons/keeping/sendOnce'

/**
 * Builds an action that posts its payload unchanged as the form.
 */
const post =
  <F extends object>(path: string) =>
  (_: unknown, form: F): Promise<HttpResponse> =>
    postForm(path, form)
/**
 * Builds an action that deletes one record; the id goes into the path.
 */
const remove =
  (path: string) =>
  (_: unknown, { id }: { id: string }): Promise<HttpResponse> =>
    http.delete(pathWith(path, { id }))

/** Writes of trainees and class teachers. */
export const writes = {
  askLeave: post<{ classId: string; signId: string; reason: string } & Partial<Marked>>(trainingAPI.askLeave),

  addProfileSign: post<Omit<ClassSign, 'id'> & Partial<Marked>>(trainingAPI.signs),
  // The id is taken out of the form, as it already names the record in the path.
  editProfileSign: (_: unknown, { id, ...form }: ClassSign): Promise<HttpResponse> =>
    putForm(pathWith(trainingAPI.oneSign, { id }), form),
  delProfileSign: remove(trainingAPI.oneSign),
  /** Renews the time stamp in a sign-in's QR code. */
  signUpdate: (_: unknown, form: { id: string }): Promise<HttpResponse<{ timeStamp: string }>> =>
    postForm(trainingAPI.signStamp, form),
  setProfileLeaveState: post<ClassLeaveDecision & Partial<Marked>>(trainingAPI.decideLeave),

  // Changes the group if there is an id, and creates one otherwise. An empty id counts as none. In
  // both cases the id is left out of the form.
  saveProfileGroup: (
    _: unknown,
    { id, ...form }: Partial<TraineeGroup> & { classId: string; name: string } & Partial<Marked>,
  ): Promise<HttpResponse> =>
    id ? putForm(pathWith(trainingAPI.group, { id }), form) : postForm(trainingAPI.groups, form),
  delProfileGroup: remove(trainingAPI.group),
  /** `ids` is JSON text. */
  addProfileStudent: post<{ ids: string; groupId: string }>(trainingAPI.groupMembers),
}
