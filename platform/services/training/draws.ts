/*
 * Lets class teachers set up, publish and follow prize draws, which are kept among the shop's
 * lotteries and tied to a class by ofClass. A draw starts unpublished; publishing it sets a flag
 * and posts a notice to the class. From then on it can't be removed, and checkLocks limits what an
 * edit may change. Prizes that have been won are protected separately, by counting the recorded
 * wins. The drawing itself does not happen here: wins are only read.
 */
import type { Platform } from '../../types'
import {
  classTeacherAPI,
  type ClassDraw,
  type ClassDrawPrize,
  type ClassDrawRow,
} from '../../../src/api/classTeacher'
import { fromText, pageOf, refuse } from '../../core/exchange'
import { escapeHtml } from '../../core/page'
import type { Member } from '../../data/members'
import type { LotteryRecord, PrizeRecord } from '../../data/shop/lottery'
import { classErrors, type ClassAccess } from './access'

/** Each trainee draws so many times, for free. */
const drawsEach = 3
/** The board has so many fields. */
const mostPrizes = 8

/**
 * JSON keeps the border between the two names: 'a' with 'bc' and 'ab' with 'c' give different
 * keys, where plain joining would give 'abc' for both.
 */
const nameOf = ({ name, awardsName = '' }: Pick<PrizeRecord, 'name' | 'awardsName'>) =>
  JSON.stringify([awardsName, name])

/** Lotteries that class teachers set up for their classes. */
export function classDraws(
  { get, post, put, remove, data, now }: Platform,
  { runBy, changedBy, openTo, isTeacher }: ClassAccess,
) {
  const { lotteries, wins } = data.shop
  const { notices, enrolments } = data.training

  // 0 is unpublished, 1 is published but not begun, 2 is begun. The end plays no part, so a draw
  // that is over stays at 2. Editing and removing treat any status but 0 as published.
  const statusOf = ({ ofClass, startTime }: LotteryRecord): ClassDrawRow['status'] =>
    !ofClass?.isPublished ? 0 : now() < startTime ? 1 : 2
  const rowOf = (draw: LotteryRecord): ClassDrawRow => ({
    id: draw.id,
    name: draw.name,
    status: statusOf(draw),
    beginTime: draw.startTime,
    endTime: draw.endTime,
  })
  /** Trainees find those that are published. */
  get(classTeacherAPI.draws, ({ member, query }) => {
    // With teaches set the caller must be a class teacher; otherwise belonging to the class is
    // enough, and the filter below hides unpublished draws from all but its teachers.
    const classRecord = (query.teaches ? runBy : openTo)(member, query.classId)
    const rows = lotteries
      .all()
      .filter(({ ofClass }) => ofClass?.id === classRecord.id)
      .filter(({ ofClass }) => ofClass!.isPublished || isTeacher(classRecord, member))
      .sort((one, other) => other.startTime - one.startTime)
    return pageOf(rows.map(rowOf), query)
  })

  // The right is checked against the class stored on the draw, not against a class id sent with
  // the request.
  function runDraw(member: Member, id: string | undefined) {
    const draw = lotteries.require(id)
    runBy(member, draw.ofClass?.id)
    return draw
  }
  const wonOf = (activityId: string, { id: prizeId }: PrizeRecord) =>
    wins.where({ activityId, prizeId }).length
  get(classTeacherAPI.draw, ({ member, params }): ClassDraw => {
    const draw = runDraw(member, params.id)
    return {
      name: draw.name,
      beginTime: draw.startTime,
      endTime: draw.endTime,
      lotteryActivityModuleList: [{ businessId: draw.ofClass!.id }],
      descriptionText: draw.description,
      isLotteryAgain: draw.ofClass!.isAgain ? 1 : 0,
      prizes: draw.prizes.map(prize => {
        // The stored amount is what is left, while the form shows the total: 3 left and 2 won
        // appear as 5. prizesOf takes the wins off again on saving.
        const isReceived = wonOf(draw.id, prize)
        const { name, awardsName = '', imgId, imgPath, amount } = prize
        return { name, awardsName, prizeTotalNum: amount + isReceived, imgId, imgPath, isReceived }
      }),
    }
  })

  /** Prizes keep their ids by their two names: wins belong to them. */
  function prizesOf(form: Record<string, any>, draw?: LotteryRecord): PrizeRecord[] {
    const typed = fromText<ClassDrawPrize[]>(form.prizeListJson, [])
    const names = new Set(typed.map(nameOf))
    const isWhole = typed.every(
      ({ name, awardsName, prizeTotalNum }) => name && awardsName && Number(prizeTotalNum) >= 1,
    )
    // Two prizes with the same pair of names make the set smaller than the list. They are refused
    // because that pair is how a prize finds its earlier self.
    if (!typed.length || typed.length > mostPrizes || names.size < typed.length || !isWhole)
      refuse(3, 'One to eight prizes, each with two names and a piece')
    // A prize counts as gone when its pair of names is no longer in the form, so renaming a prize
    // that has been won is refused just like deleting it.
    const gone = draw?.prizes.find(prize => !names.has(nameOf(prize)) && wonOf(draw.id, prize))
    if (gone) refuse(classErrors.drawIsLocked, 'This prize has been won')
    return typed.map(({ name, awardsName, prizeTotalNum, imgId, imgPath }, place) => {
      const before = draw?.prizes.find(prize => nameOf(prize) === nameOf({ name, awardsName }))
      // With 2 pieces won, a new total of 5 stores 3, and a new total of 1 gives -1 and is
      // refused. A total of exactly 2 stores 0, so nothing is left to win.
      const amount = Number(prizeTotalNum) - (before ? wonOf(draw!.id, before) : 0)
      if (amount < 0) refuse(classErrors.drawIsLocked, 'More pieces have been won')
      // A known prize keeps its id, and with it its wins. For new ones the place tells prizes
      // apart that are made in the same millisecond.
      const id = before?.id ?? `class-prize-${now()}-${place}`
      return { id, order: place + 1, name, awardsName, imgId, imgPath, prizeType: 1, amount }
    })
  }
  function drawOf(form: Record<string, any>, classId: string, draw?: LotteryRecord) {
    const name = String(form.name ?? '').trim()
    const startTime = Number(form.beginTime)
    const endTime = Number(form.endTime)
    // The comparisons are written as negations so that a missing or unreadable time fails, too: it
    // becomes NaN, and any comparison with NaN is false. The start may lie in the past.
    if (!name || !(endTime > now()) || !(endTime > startTime))
      refuse(3, 'A draw has a name and an end to come')
    // The published flag is carried over from the existing draw, so an edit can neither publish
    // nor withdraw it.
    return {
      name,
      startTime,
      endTime,
      description: String(form.descriptionText ?? ''),
      prizes: prizesOf(form, draw),
      ofClass: {
        id: classId,
        isPublished: draw?.ofClass?.isPublished ?? false,
        isAgain: String(form.isLotteryAgain) === '1',
      },
    }
  }
  /** What trainees know of a draw stays as it is. */
  function checkLocks(draw: LotteryRecord, next: ReturnType<typeof drawOf>) {
    const looks = ({ prizes }: Pick<LotteryRecord, 'prizes'>) =>
      new Map(prizes.map(prize => [nameOf(prize), prize.imgId ?? '']))
    const known = looks(draw)
    // Only prizes present both before and after are compared, so adding a prize or dropping one
    // that nobody has won is no other look.
    const isOtherLook = [...looks(next)].some(([name, imgId]) => known.has(name) && known.get(name) !== imgId)
    const hasBegun = draw.startTime <= now()
    // The class, the isAgain choice and the pictures of kept prizes are fixed from publishing on.
    // The start can move until it has passed. Once the old end has passed, any edit is refused,
    // even one that changes nothing. Names, description and totals are not locked here.
    const isChanged =
      next.ofClass.id !== draw.ofClass!.id ||
      next.ofClass.isAgain !== draw.ofClass!.isAgain ||
      isOtherLook ||
      (hasBegun && next.startTime !== draw.startTime) ||
      draw.endTime < now()
    if (isChanged) refuse(classErrors.drawIsLocked, 'The draw is published')
  }

  // The answer is empty because the gate is the whole point: a teacher of a class still running
  // gets through, and anybody else is refused by changedBy.
  get(classTeacherAPI.isEnd, ({ member, query }) => {
    changedBy(member, query.businessId)
    return {}
  })
  post(classTeacherAPI.draws, ({ member, form }) => {
    const { id: classId } = changedBy(member, form.businessId)
    const { id, name } = lotteries.insert({
      ...drawOf(form, classId),
      moduleType: '2',
      showType: 0,
      costIntegral: 0,
      freeChances: drawsEach,
    })
    return { id, name }
  })
  put(classTeacherAPI.draw, ({ member, params, form }) => {
    // The caller must run the class the draw belongs to and also the one it is meant for, which
    // must not be finished. An unpublished draw can thus move to another class of the same
    // teacher. All checks come before Object.assign, so a refusal leaves the draw as it was.
    const draw = runDraw(member, params.id)
    const { id: classId } = changedBy(member, form.newBusinessId || form.businessId)
    const next = drawOf(form, classId, draw)
    if (statusOf(draw)) checkLocks(draw, next)
    const { id, name } = Object.assign(draw, next)
    return { id, name }
  })
  put(classTeacherAPI.publishDraw, ({ member, params }) => {
    const draw = runDraw(member, params.id)
    const { id: classId } = changedBy(member, draw.ofClass!.id)
    // Publishing again returns early, so the class does not get a second notice.
    if (draw.ofClass!.isPublished) return {}
    draw.ofClass!.isPublished = true
    // The content is markup, so the teacher's description is escaped before it is put in.
    notices.insert({
      classId,
      title: draw.name,
      content: `<p>${escapeHtml(draw.description || draw.name)}</p><p><a href="#/lottery/2/${draw.id}">去抽奖</a></p>`,
      memberName: member.fullName,
      createTime: now(),
    })
    return {}
  })
  remove(classTeacherAPI.draw, ({ member, params }) => {
    const draw = runDraw(member, params.id)
    if (statusOf(draw)) refuse(classErrors.drawIsLocked, 'The draw is published')
    lotteries.remove(draw.id)
    return { id: draw.id, name: draw.name }
  })

  get(classTeacherAPI.drawMembers, ({ member, query }) => {
    const { id: activityId, ofClass } = runDraw(member, query.activityId)
    const draws = wins.where({ activityId })
    // Rows follow the enrolments, so wins of somebody who is not enrolled don't appear. A trainee
    // who has not drawn is dropped, but one who drew only blanks stays with 0. Three draws with
    // one blank give a prizeNum of 2.
    const rows = enrolments.where({ classId: ofClass!.id }).flatMap(trainee => {
      const own = draws.filter(({ memberId }) => memberId === trainee.memberId)
      if (!own.length) return []
      return {
        memberId: trainee.memberId,
        member: { fullName: trainee.member.fullName },
        organization: { name: trainee.organizationName },
        prizeNum: own.filter(({ isBlank }) => !isBlank).length,
      }
    })
    return pageOf(rows, query)
  })
  get(classTeacherAPI.memberDraws, ({ member, query }) => {
    const { id: activityId } = runDraw(member, query.activityId)
    // Blanks are left out here as well, so the number of entries agrees with prizeNum in the list
    // of members.
    const own = wins.where({ activityId, memberId: query.memberId }).filter(({ isBlank }) => !isBlank)
    return pageOf(
      own.map(({ lotteryPrizeName, lotteryTime }) => ({ lotteryPrizeName, lotteryTime })),
      query,
    )
  })
}
