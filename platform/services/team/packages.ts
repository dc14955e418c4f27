/*
 * Carries a learning package from draft to study: its author writes, publishes and reminds, while
 * recipients read it and see how far they are. Form input passes contentOf for checking and save
 * for storing; once a package is published, assign mirrors its audience into study.tasks. The
 * record keeps a stored status, and statusOf works out on reading whether the time is over.
 * Progress is not kept on the package but asked of taskStandings for one person and one package at
 * a time.
 */
import type { Platform } from '../../types'
import { packageAPI, type PackageItem, type PackageStatus } from '../../../src/api/learningPackages'
import { learnerAPI, type LearningPackageCardRecord } from '../../../src/api/learnerCenter'
import { teamAPI } from '../../../src/api/team'
import { errorCodes, fromText, pageOf, refuse } from '../../core/exchange'
import { positions } from '../../data/account/personnel'
import type { Member } from '../../data/members'
import { packageTask, type PackageRecord } from '../../data/study/packages'
import { teamOf, unitOf } from '../../data/team'
import { taskStandings } from '../study/taskStanding'
import type { TeamAccess } from '.'

const packageIsOver = 80141
const day = 24 * 3_600_000
const mostItems = 100
const mostMembers = 200

/** Learning packages: their author changes them, their audience reads and studies them, and nobody else sees them. */
export function packages({ get, post, data, now }: Platform, { ownTeam, inTeam, remind }: TeamAccess) {
  const { study, members } = data
  const { packageItems, packageParts } = taskStandings(data)

  const isAuthor = ({ authorId }: PackageRecord, { id }: Member) => authorId === id
  // Only a published package (3) turns into 4, and only in the answer: the record keeps 3. Without
  // a finishTime the default Infinity never lies before now. The comparison is strict, so at the
  // exact millisecond of finishTime the package still counts as 3.
  const statusOf = ({ status, finishTime = Infinity }: PackageRecord): PackageStatus =>
    status === 3 && finishTime < now() ? 4 : status

  // A draft (status 1) opens for its author alone, even when its audience is already filled in.
  // The stored status decides here, so recipients can still read a package whose time has run out.
  function readBy(member: Member, id: string | undefined) {
    const found = study.packages.require(id)
    const mayRead = isAuthor(found, member) || (found.status !== 1 && found.audience.includes(member.id))
    return mayRead ? found : refuse(errorCodes.noRights, 'This package is for others', 403)
  }
  // Stricter than readBy: being in the audience does not help. Whatever changes a package or shows
  // its audience entries goes through here.
  function changedBy(member: Member, id: string) {
    const found = study.packages.require(id)
    if (!isAuthor(found, member)) refuse(errorCodes.noRights, 'Another one’s package', 403)
    return found
  }
  /** Workers of the team's units have no account, and are known by the team alone. */
  const personOf = (author: Member, id: string) =>
    members.find(id) ?? teamOf(author).find(one => one.id === id) ?? members.require(id)
  // Equal counts mean finished, so a package with no parts to count would pass as finished, too.
  const hasFinished = (memberId: string, id: string) => {
    const { finishNum, allNumber } = packageParts(memberId, id)
    return finishNum === allNumber
  }

  get(packageAPI.detail, ({ member, params }) => {
    const found = readBy(member, params.id)
    return { ...found, status: statusOf(found) }
  })
  get(packageAPI.rights, ({ member, params }) => {
    const found = readBy(member, params.id)
    return {
      isAuthor: isAuthor(found, member),
      author: members.require(found.authorId).fullName,
      unfinishedNum: found.audience.filter(id => !hasFinished(id, found.id)).length,
    }
  })
  get(packageAPI.items, ({ member, query }) => {
    const { id } = readBy(member, query.pushId)
    // The right to read the package is checked for the caller. Looking at somebody else's progress
    // needs inTeam on top, while one's own needs no team.
    const memberId = query.memberId || member.id
    if (memberId !== member.id) inTeam(member, memberId)
    // The item is spread first so that businessId takes the place of any id it has. The flag
    // isRequired goes out as 0 or 1.
    const items = packageItems(memberId, id).map(({ isRequired, ...item }) => ({
      ...item,
      id: item.businessId,
      isRequired: Number(isRequired),
    }))
    return pageOf(items, query)
  })
  /** A package as it was sent to somebody. */
  function receivedBy(memberId: string, found: PackageRecord): LearningPackageCardRecord {
    const { finishNum, allNumber } = packageParts(memberId, found.id)
    const isBegun = packageItems(memberId, found.id).some(({ finishStatus }) => finishStatus)
    // The days left are rounded up: an end 36 hours ahead gives 2, and an end one hour ago gives
    // zero, which stateOf takes as run out. Without an end remainDays stays undefined and stateOf
    // assumes 1. The stored status is used, not statusOf, so a package past its time is told by
    // remainDays. Stored status 5 goes out as 7, and pushStatus keeps the 5 that stateOf looks
    // for.
    return {
      pushId: found.id,
      name: found.name,
      type: found.businessType === 8 ? 1 : 5,
      status: found.status === 5 ? 7 : found.status,
      pushStatus: found.status,
      remainDays: found.finishTime && Math.ceil((found.finishTime - now()) / day),
      taskStatus: finishNum === allNumber ? 3 : isBegun ? 2 : 1,
      taskComplete: finishNum,
      totalTask: allNumber,
    }
  }
  /** 2 can still be studied, 3 is finished. */
  const stateOf = ({ taskStatus, pushStatus, remainDays = 1 }: LearningPackageCardRecord) =>
    taskStatus === 3 ? 3 : pushStatus === 5 || remainDays <= 0 ? undefined : 2
  // Sorting comes before receivedBy because the card no longer carries time. Without a state, or
  // with 0, the last filter lets everything through. An unfinished package that has run out or has
  // status 5 gets undefined from stateOf, so it shows up only in that unfiltered list.
  get(learnerAPI.packages, ({ member, query }) =>
    pageOf(
      study.packages
        .all()
        .filter(({ status, audience }) => status !== 1 && audience.includes(member.id))
        .sort((one, other) => other.time - one.time)
        .map(found => receivedBy(member.id, found))
        .filter(received => !Number(query.state) || stateOf(received) === Number(query.state)),
      query,
    ),
  )

  get(packageAPI.own, ({ member, query }) => {
    ownTeam(member)
    // Comparing two booleans splits the list: status '1' gives the drafts, any other value gives
    // the rest. The filter sees the stored status, before the copy gets the one from statusOf.
    const own = study.packages
      .where({ authorId: member.id })
      .filter(({ status }) => (query.status === '1') === (status === 1))
      .sort((one, other) => other.time - one.time)
      .map(found => ({ ...found, status: statusOf(found) }))
    return pageOf(own, query)
  })

  get(packageAPI.audience, ({ member, query }) => {
    const found = changedBy(member, query.pushId!)
    const entries = found.audience.map(joinId => {
      const person = personOf(member, joinId)
      return {
        id: `${found.id}-${joinId}`,
        joinType: '5',
        joinId,
        joinName: person.fullName,
        member: { organization: { name: unitOf(person).name } },
      }
    })
    return pageOf(entries, query)
  })
  get(packageAPI.learners, ({ member, query }) => {
    const found = readBy(member, query.pushId)
    // readBy lets recipients in as well, so people without an account are looked up in the
    // author's team and not in the caller's.
    const author = members.require(found.authorId)
    const learners = found.audience
      .map(id => {
        const person = personOf(author, id)
        const { finishNum, allNumber: allNum } = packageParts(id, found.id)
        return {
          id,
          pushMember: {
            fullName: person.fullName,
            majoyPosition: { name: positions.find(one => one.id === person.positionId)?.name },
            headPortraitPath: person.portrait && `/${person.portrait}`,
          },
          organization: { name: unitOf(person).name },
          finishNum,
          allNum,
        }
      })
      .sort((one, other) => other.finishNum - one.finishNum)
    // Those with the most finished parts come first, and order '1' turns the list round. reverse
    // works in place, which is harmless on an array built for this request.
    return pageOf(query.order === '1' ? learners.reverse() : learners, query)
  })

  /** What the editor sent, checked as the editor does. */
  function contentOf(member: Member, form: Record<string, unknown>) {
    const name = String(form.name ?? '').trim()
    if (!name) refuse(3, 'A package needs a name')
    const pushObjects = fromText<PackageItem[]>(form.pushObjects || '[]', [])
    const audience = fromText<{ joinId: string }[]>(form.audienceItems || '[]', []).map(
      ({ joinId }) => joinId,
    )
    // The limits count what was sent, before duplicates fall out below: 201 entries are refused
    // even if two of them are the same person.
    if (pushObjects.length > mostItems || audience.length > mostMembers) refuse(3, 'Too much in one package')
    // Each recipient must be in the caller's own team. An empty audience passes, so a draft can be
    // saved before anybody is chosen; publishing is where it is refused.
    const team = new Set(ownTeam(member).map(({ id }) => id))
    if (audience.some(id => !team.has(id))) refuse(errorCodes.noRights, 'Not in your team', 403)
    // A finishTime that is missing, zero or unreadable becomes undefined, which means no end.
    // Without a cover of its own the package borrows that of its first item, if that id is found
    // among the courses. Since time is renewed on each save, an edited package moves to the top of
    // lists sorted by it.
    return {
      name,
      coverPath: String(form.coverPath ?? '') || study.courses.find(pushObjects[0]?.businessId)?.coverPath,
      description: String(form.description ?? ''),
      finishTime: Number(form.finishTime) || undefined,
      attachments: fromText<PackageRecord['attachments']>(form.attachments || '[]', []),
      pushObjects: pushObjects.map(item => ({
        businessId: String(item.businessId),
        businessName: String(item.businessName),
        businessType: Number(item.businessType),
        isRequired: Number(item.isRequired),
        sequence: item.sequence,
      })),
      audience: [...new Set(audience)],
      time: now(),
    }
  }
  /** Everybody it goes to has it among their study tasks, once. */
  function assign(found: PackageRecord) {
    // People dropped from the audience lose their task first. The second loop runs for everybody,
    // also for those who were assigned before; nothing here looks for an existing task, so having
    // just one rests on packageTask and insert together.
    for (const { id, memberId } of study.tasks.where({ businessId: found.id }))
      if (!found.audience.includes(memberId)) study.tasks.remove(id)
    for (const id of found.audience) study.tasks.insert(packageTask(found, id))
  }
  function save(member: Member, form: Record<string, any>) {
    // The form is checked before any record is touched, so a refused one leaves the stored package
    // as it was.
    const content = contentOf(member, form)
    if (!form.id)
      return study.packages.insert({ ...content, authorId: member.id, businessType: 8, status: 1 })
    const found = changedBy(member, form.id)
    // This asks statusOf because the stored status stays 3 when the time runs out.
    if (statusOf(found) === 4) refuse(packageIsOver, 'Its time is over')
    // Object.assign changes the record in place and no store call follows, so this relies on
    // require handing out the stored record itself.
    Object.assign(found, content)
    // A draft gives nobody a task. Once published, a changed audience has to reach the study tasks
    // with the same save.
    if (found.status === 3) assign(found)
    return found
  }
  // Blanking the id makes save take the insert path, so adding can't change an existing package
  // even if the form names one.
  post(packageAPI.add, ({ member, form }) => ({ id: save(member, { ...form, id: undefined }).id }))
  post(packageAPI.edit, ({ member, form }) => ({ id: save(member, form).id }))

  post(packageAPI.publish, ({ member, form }) => {
    // The content is checked here and again inside save, so that readiness is settled before
    // anything is written and a refusal leaves no new draft behind. Ready means at least one
    // required item, at least one recipient and an end still ahead; an end equal to now is
    // refused.
    const { pushObjects, audience, finishTime = Infinity } = contentOf(member, form)
    if (!pushObjects.some(({ isRequired }) => isRequired) || !audience.length || finishTime <= now())
      refuse(3, 'Not ready to be published')
    const saved = save(member, form)
    saved.status = 3
    assign(saved)
    // A sendNotice of '0' or none at all sends nothing. A blank noticeContent is replaced by a
    // text made of the author's and the package's names.
    if (Number(form.sendNotice))
      for (const id of saved.audience)
        remind(id, String(form.noticeContent || `${member.fullName}给你发来学习包：${saved.name}`), {
          subject: saved.name,
          businessType: 13,
          businessId: saved.id,
        })
    return { id: saved.id }
  })

  post(teamAPI.remindAll, ({ member, form }) => {
    const found = changedBy(member, form.businessId)
    for (const id of found.audience)
      if (!hasFinished(id, found.id))
        remind(id, form.content, { subject: found.name, businessType: 13, businessId: found.id })
    return { result: 1 }
  })
}
