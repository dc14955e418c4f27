/*
 * Inserts finished attempts at two exams when the services are set up. Each goes through took,
 * which builds the attempt, answers its questions by answerOf and closes it through the book, so
 * marking and section results follow the usual path. Start, length and answers are drawn with
 * spread from member and question ids.
 */
import type { Platform } from '../../types'
import type { ExamRecord } from '../../data/exams'
import type { AuthoredQuestion } from '../../data/exams/questions'
import { spread } from '../../data/items'
import type { Member } from '../../data/members'
import type { ExamBook } from './book'
import { answeredOf } from './marking'

const essays = [
  '我会先请顾客坐下，听他把话说完，再核对购买记录。能当场修的当场修，修不了的告诉他三天内取件，并留下我的名字和电话。',
  '货架最上层的托盘没有压实，经过的人习惯低头看手机。我准备在交接班时逐层按压检查，并在地面贴上提示线。',
  '去年冬天，一位老人来换助听器电池，我们已经关灯了。我重新开灯帮他换好，他第二天带来一袋橘子。我学到的是，最后一位顾客也是今天的第一位。',
  '每次交接前，用两分钟把“已经答应客户的事”读一遍，接班的人复述，双方签字。',
]

/** What colleagues did before the platform started: rankings have somebody in them, and essays wait for a marker. */
export function examHistory({ data, now }: Platform, { exams, attempts, close }: ExamBook) {
  const people = data.members.all()

  /** The better somebody knows the matter, the more answers are right. */
  function answerOf(member: Member, { id, type, solution = '' }: AuthoredQuestion) {
    if (type === 5) return essays[spread(member.id + id, 0, essays.length)]!
    const knows = spread(member.id, 45, 100)
    // With knows at 70, a draw of 69 gives the solution and 70 a filler answer.
    return spread(member.id + id, 0, 100) < knows ? solution : type === 4 ? '不记得了' : '0'
  }
  function took(exam: ExamRecord, member: Member, daysAgo: number) {
    const startTime = now() - daysAgo * 24 * 3600 * 1000 - spread(member.id, 0, 6) * 3600 * 1000
    const attempt = attempts.insert({
      memberId: member.id,
      examId: exam.id,
      openedBy: '',
      status: 1,
      startTime,
      endTime: startTime + exam.duration * 60_000,
      readAt: startTime,
      switchTimes: 0,
      answers: {},
    })
    for (const question of answeredOf(exam.questions))
      attempt.answers[question.id] = {
        id: `${attempt.id}-${question.id}`,
        questionId: question.id,
        answer: answerOf(member, question),
        savedAt: startTime,
      }
    close(exam, attempt)
    // Must come after close, which stamps the present time; the paper would otherwise seem to have
    // taken days.
    attempt.submitTime = startTime + spread(member.id, 8, exam.duration) * 60_000
  }

  const marked = exams.require('exam-08')
  // The first member and those at indexes 9 to 23, at most 16 papers.
  for (const member of [people[0]!, ...people.slice(9, 24)]) took(marked, member, 2)
  const withEssays = exams.require('exam-03')
  for (const member of people.slice(10, 14)) took(withEssays, member, 1)
}
