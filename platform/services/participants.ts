import type { PlatformData } from '../types'

/** How many took part in an item, or looked at a course or subject: the same wherever a card, a list or a ranking tells it. */
export function participantsOf({ lives, exams, surveys, training, study, now }: PlatformData) {
  const people = (records: readonly { memberId: string }[]) =>
    new Set(records.map(({ memberId }) => memberId)).size

  return (id: string): number => {
    const live = lives.table.find(id)
    if (live) return lives.attended(live)
    const exam = exams.exams.find(id)
    if (exam) {
      const known = people(exams.attempts.where({ examId: id }))
      const hasBegun = exams.began + exam.startsIn <= now()
      // Where there is a ranking, everybody can count them.
      return known + (hasBegun && !exam.rankType ? exam.visits % 90 : 0)
    }
    if (surveys.table.find(id))
      return people(surveys.answers.where({ surveyId: id }).filter(({ time }) => time))
    if (training.classes.find(id)) return people(training.enrolments.where({ classId: id }))
    return (study.courses.find(id) ?? study.subjects.find(id))?.visits ?? 0
  }
}
