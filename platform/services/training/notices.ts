/*
 * Lets class teachers list, read, write, move and delete the notices of their classes. Reading one
 * notice goes through runBy, and the three changes go through changedBy before the table is
 * touched. What is stored holds a classId, which shown swaps for the id and name of the class on
 * the way out.
 */
import type { Platform } from '../../types'
import { classTeacherAPI, type TeacherNotice } from '../../../src/api/classTeacher'
import { pageOf, refuse } from '../../core/exchange'
import type { NoticeRecord } from '../../data/training/offers'
import type { ClassAccess } from './access'

/** What class teachers tell their trainees; both read the same notices. */
export function teacherNotices(
  { get, post, put, remove, data, now }: Platform,
  { runBy, changedBy, isTeacher, classes }: ClassAccess,
) {
  const { notices } = data.training

  // classId is taken out of the spread so that the reply carries classInfo in its place and not
  // both.
  const shown = ({ classId, ...notice }: NoticeRecord): TeacherNotice => {
    const { id, className } = classes.require(classId)
    return { ...notice, classInfo: { id, className } }
  }
  get(classTeacherAPI.notices, ({ member, query }) => {
    const { classId, name = '' } = query
    // Checks a chosen class up front. Without a classId the list spans the classes for which
    // isTeacher holds, which the first filter below decides.
    if (classId) runBy(member, classId)
    const found = notices
      .all()
      .filter(notice => isTeacher(classes.require(notice.classId), member))
      .filter(notice => (!classId || notice.classId === classId) && notice.title.includes(name))
      .sort((one, other) => other.createTime - one.createTime)
    return pageOf(found.map(shown), query)
  })
  get(classTeacherAPI.notice, ({ member, params }) => {
    const notice = notices.require(params.id)
    runBy(member, notice.classId)
    return shown(notice)
  })

  // Gives the two fields to store or refuses. The title is stored trimmed and may have 1 to 100
  // characters; the content must hold more than blanks but is stored as it was sent.
  function textOf(form: Record<string, any>) {
    const title = String(form.title ?? '').trim()
    const content = String(form.content ?? '')
    return title && title.length <= 100 && content.trim() ? { title, content } : refuse(3, 'Nothing to tell')
  }
  post(classTeacherAPI.notices, ({ member, form }) => {
    const { id: classId } = changedBy(member, form.classId)
    const memberName = member.fullName
    notices.insert({ ...textOf(form), classId, memberName, createTime: now() })
    return {}
  })
  put(classTeacherAPI.notice, ({ member, params, form }) => {
    const notice = notices.require(params.id)
    changedBy(member, notice.classId)
    // The form may name another class, which moves the notice. The class it leaves was checked
    // above; this checks the one it goes to, so that nobody moves a notice into a class they may
    // not change.
    const { id: classId } = changedBy(member, form.classId)
    // textOf runs before the assignment, so a refused text leaves the notice as it was. The
    // author's name and createTime stay too.
    Object.assign(notice, textOf(form), { classId })
    return {}
  })
  remove(classTeacherAPI.notice, ({ member, params }) => {
    const { id, classId } = notices.require(params.id)
    changedBy(member, classId)
    notices.remove(id)
    return {}
  })
}
