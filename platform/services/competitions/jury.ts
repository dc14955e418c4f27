/*
 * Lets judges list the works they can mark, read the score table with their own choices, and
 * submit marks. Each route first checks that the member is on the jury. A judge has one mark per
 * entry, and each submission recalculates the entry's score as the mean of all its marks.
 */
import type { Platform } from '../../types'
import { matchAPI, type MatchStage, type ReviewedWorks, type ScoreMark } from '../../../src/api/match'
import { entryKey, scoreEntries } from '../../../src/commons/items/scoreEntries'
import { errorCodes, fromText, pageOf, refuse } from '../../core/exchange'
import type { WorksRecord } from '../../data/competitions'
import type { Member } from '../../data/members'
import { scoreTable } from '../../data/scoreTable'

const judgingIsOver = 80019

/**
 * Passed in as a function because the competitions module imports this one; importing it back
 * would make a cycle.
 */
export type StageOfEntry = (works: WorksRecord, stageId: string) => MatchStage

/** What judges mark, each for themselves. A works has the mean of their scores. */
export function competitionJury({ get, post, data }: Platform, stageOfEntry: StageOfEntry) {
  const { works, jury, marks } = data.competitions

  // The jury is a list of member names, not ids, so a renamed member drops off it.
  const checkJudge = ({ name }: Member) =>
    jury.includes(name) || refuse(errorCodes.noRights, 'Not on the jury', 403)
  const markOf = (entryId: string, { id: judgeId }: Member) => marks.where({ entryId, judgeId })[0]

  /** The entries of stages that run. */
  const reviewed = (member: Member): ReviewedWorks[] => {
    checkJudge(member)
    return works.all().flatMap(one => {
      // Only the latest entry of a works is up for judging, and only while its stage has status 2.
      const { id: entryId, stageId } = one.entries.at(-1)!
      return stageOfEntry(one, stageId).status === 2
        ? [{ id: one.id, name: one.name, score: markOf(entryId, member)?.score }]
        : []
    })
  }
  get(matchAPI.myReviewWorks, ({ member, query }) => {
    const { name = '', isScored } = query
    // Without `isScored` both kinds are listed; '1' keeps the marked works and another non-empty
    // value the unmarked. A score of 0 counts as marked, hence the comparison with undefined.
    const found = reviewed(member).filter(
      one => one.name.includes(name) && (!isScored || (one.score !== undefined) === (isScored === '1')),
    )
    return pageOf(found, query)
  })
  get(matchAPI.reviewWorksByIds, ({ member, query }) =>
    reviewed(member).filter(({ id }) => query.ids?.split(',').includes(id)),
  )

  get(matchAPI.scoreTable, ({ member, query }) => {
    checkJudge(member)
    const answers = markOf(String(query.processWorksId), member)?.answers ?? {}
    const marked = (...places: number[]): ScoreMark => ({ choose: answers[entryKey(...places)] })
    // Questions and subs are copied before the choices are added, since the table is shared by all
    // judges and entries.
    return scoreTable.map((dimension, part) => ({
      ...dimension,
      questions: dimension.questions.map((question, index) => ({
        ...question,
        ...marked(part, index),
        ...(question.subs && {
          subs: question.subs.map((sub, row) => ({ ...sub, ...marked(part, index, row) })),
        }),
      })),
    }))
  })

  /** The points of a filled table; every choice has to be made. */
  function pointsOf(answers: Record<string, string>) {
    return scoreEntries(scoreTable).reduce((sum, { key, questionAttrs }) => {
      // Entries without options carry no points of their own and need no answer.
      if (!questionAttrs) return sum
      const chosen = questionAttrs.find(({ name }) => name === answers[key])
      return sum + (chosen ?? refuse(3, 'A question is still open')).score
    }, 0)
  }

  post(matchAPI.juryMarkScore, ({ member, form }) => {
    checkJudge(member)
    const entryId = String(form.processWorksId)
    const one = works.all().find(({ entries }) => entries.some(({ id }) => id === entryId))
    const entry = one?.entries.find(({ id }) => id === entryId)
    if (!one || !entry) return refuse(errorCodes.gone, 'No such works', 404)
    const { status, juryType, jurySys } = stageOfEntry(one, entry.stageId)
    if (status === 3) refuse(judgingIsOver, 'The judging is over')
    const answers = fromText<Record<string, string>>(form.answers, {})
    // With a jury type the total is calculated here from the answers, and a score in the form is
    // ignored.
    const score = juryType ? pointsOf(answers) : Number(form.score)
    const most = juryType || jurySys ? 10_000 : 1000
    // The negation also refuses NaN.
    if (!(score >= 0 && score <= most)) refuse(3, 'No such score')
    const own = { entryId, judgeId: member.id }
    // `once` finds or creates the judge's mark, and the assignment then overwrites an older one,
    // so marking again replaces instead of adding.
    Object.assign(marks.once(own, { ...own, score, answers }), { score, answers })
    const given = marks.where({ entryId })
    // Marks of 850 and 875 average 862.5, which is stored as 863.
    entry.score = Math.round(given.reduce((sum, mark) => sum + mark.score, 0) / given.length)
    return { id: entry.id }
  })
}
