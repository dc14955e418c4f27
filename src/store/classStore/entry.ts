import { enrolled, trainingAPI, type ClassCheck } from '@/api/training'
import { keepInTab } from '@/commons/device/keepCopy'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { postForm, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { openWith } from '@/commons/items/handOver'
import { t } from '@/commons/texts/i18n'
import type { Context } from '../types'
import type { ClassState } from './state'

type ClassContext = Context<ClassState>

export interface ClassOpening {
  /** The class; often the whole record of a list. */
  key: { id: string; isTeacher?: boolean; isLecturer?: boolean }
  /** The sub-site that it is opened from. */
  branchId?: string
  title?: string
  /** The calling page; only passed by external libraries. */
  vm?: unknown
}

/** The callback for scanned codes. */
type Answered<T> = (failure: unknown, result?: T) => void

/** Shows why the action was refused, if the code has a text. */
const refuse = (failure: unknown) => showFailure(failure, '')

const isEnrolled = ({ classStudent }: ClassCheck) => classStudent?.status === enrolled

const markStudent = (isStudent: boolean) => keepInTab('IS_CLASS_STUDENT', String(isStudent))

/** Passed to the class's page, as a reload empties the store. */
export interface Entered {
  title?: string
  isTeacher: boolean
  isLecturer: boolean
}
const openPage = (path: string, { key, title, branchId }: ClassOpening) => {
  const { id, isTeacher = false, isLecturer = false } = key
  const entered = { title, isTeacher, isLecturer } satisfies Entered
  return openWith({ path: `/${path}/${encodeURIComponent(id)}`, query: { branchId } }, entered)
}

/** Saves the role in which the member enters. What the caller passes has priority over what the class says. */
async function noteRoles({ commit, dispatch }: ClassContext, opening: ClassOpening) {
  const { isTeacher = false, isLecturer = false } = opening.key
  const { body: teaches } = await dispatch('teacherCheck', opening)
  const { body: lectures } = await dispatch('lecturerCheck', opening)
  if (isTeacher || isLecturer) {
    commit('SET_IS_C_TEACHER_ROLE', !isLecturer)
    commit('SET_IS_LECTURER_ROLE', isLecturer)
  }
  if (teaches && !isLecturer) commit('SET_IS_C_TEACHER_ROLE', true)
  if (lectures && !isTeacher) commit('SET_IS_LECTURER_ROLE', true)
  commit('SET_IS_C_TEACHER', isTeacher)
  commit('SET_IS_LECTURER', isLecturer)
}

async function enter(context: ClassContext, opening: ClassOpening): Promise<unknown> {
  const { key, branchId } = opening
  const here = thisPage()
  async function check(path: string) {
    const params = { classId: key.id, homeConfigId: branchId || undefined }
    const { body } = await whileBusy(() => request<ClassCheck>(path, { params }))
    here.mustBeOpen()
    return body
  }

  markStudent(false)
  if (isEnrolled(await check(trainingAPI.classCheck))) {
    markStudent(true)
    return openPage('classdetails', opening)
  }
  await whileBusy(() => noteRoles(context, opening))
  here.mustBeOpen()
  if (key.isTeacher || key.isLecturer) return openPage('classdetails', { ...opening, branchId: undefined })

  const standing = await check(trainingAPI.frontCheck)
  if (isEnrolled(standing)) return openPage('classdetails', opening)
  const { registerStartTime = 0, currentTime } = standing
  if (currentTime < registerStartTime)
    return tell({ message: `${t('lkh.1067934')}!`, confirm: t('lkh.105044') })
  return openPage('class/signup', opening)
}

/** Checks whether the member has a role in the class. */
const roleCheck =
  (path: string) =>
  (_: ClassContext, { key }: ClassOpening): Promise<HttpResponse<boolean>> =>
    request<boolean>(path, { params: { classId: key.id } })

/** Sends a scanned sign-in or arrival. This shows errors; the caller shows success. */
async function record<T>(path: string, form: object, cb?: Answered<T>) {
  try {
    const { body } = await whileBusy(() => postForm<T>(path, form))
    cb?.(undefined, body)
  } catch (failure) {
    showFailure(failure)
    cb?.(failure)
  }
}

export const entry = {
  /** Opens a class: its home page, its sign-up, or a message that it has not started. */
  async before_goto_class(context: ClassContext, opening: ClassOpening): Promise<void> {
    await enter(context, opening).catch(refuse)
  },
  teacherCheck: roleCheck(trainingAPI.teacherCheck),
  lecturerCheck: roleCheck(trainingAPI.lecturerCheck),

  /** Signs the member in with the time stamp of a scanned code. */
  qrSign: (
    _: ClassContext,
    {
      signId,
      classId,
      timeStamp = '',
      cb,
    }: { signId: string; classId: string; timeStamp?: string; vm?: unknown; cb?: Answered<{ id?: string }> },
  ): Promise<void> => record(trainingAPI.sign, { signId, classId, timeStamp }, cb),
  /** Reports the member's arrival at the class; 1 means success. */
  qrReport: (
    _: ClassContext,
    { classId, cb }: { classId: string; vm?: unknown; cb?: Answered<number> },
  ): Promise<void> => record(trainingAPI.report, { classId }, cb),
}
