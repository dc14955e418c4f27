/*
 * Serves a control page for the roles around an exam. The GET lists open attempts, sign-ups
 * without approval and the switches; each button posts an act with its fields, the POST runs the
 * matching entry of acts and redirects back to the list. Acts change the shared exam data directly
 * or send the examinee a text through tell, and some do both, so that the stored end time and the
 * examinee's clock agree.
 */
import type { Platform } from '../../types'
import { typeOrder } from '../../../src/api/exam'
import { redirect } from '../../core/exchange'
import { demoPage, escapeHtml } from '../../core/page'
import { personalCodeOf, type FaceVerdict } from '../../data/exams'
import type { ExamBook } from './book'
import type { TellExaminee } from './invigilation'

const verdicts: Record<FaceVerdict, string> = {
  passed: 'passes',
  unknown: 'is not recognised',
  missing: 'shows no face',
  ended: 'ends the exam',
  off: 'is not needed: the company has switched checks off',
}

const options = (texts: Record<string, string>) =>
  Object.entries(texts).map(([value, text]) => `<option value="${value}">${escapeHtml(text)}</option>`)
/**
 * A form of its own for each button: act and the fields travel as hidden inputs, so no script is
 * needed.
 */
const button = (act: string, text: string, fields: Record<string, string> = {}) =>
  `<form method="post" style="display:inline;padding:0">${Object.entries({ act, ...fields })
    .map(([name, value]) => `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`)
    .join('')}<button>${text}</button></form>`

/** `/demo/exam` plays the invigilator, the exam's author and the face service. */
export function examDemoPage({ get, post, data, now }: Platform, book: ExamBook, tell: TellExaminee) {
  const { exams, attempts, isOpen } = book
  const { signUps, changes, faceVerdicts } = data.exams
  const nameOf = (memberId: string) => escapeHtml(data.members.require(memberId).fullName)

  get('demo/exam', () => {
    const sitting = attempts
      .all()
      .filter(isOpen)
      .map(attempt => {
        const exam = exams.require(attempt.examId)
        const member = data.members.require(attempt.memberId)
        // Rounded to whole minutes, so 90 seconds show as 2; past the end time the figure turns
        // negative.
        const left = Math.round((attempt.endTime - now()) / 60_000)
        const code = exam.hasPersonalCode ? `, personal code ${personalCodeOf(exam, member)}` : ''
        const id = attempt.id
        return `<article><b>${nameOf(member.id)}</b> · ${escapeHtml(exam.name)}<br>
<small>${left} minutes left, ${attempt.switchTimes} times away${code}</small><br>
${button('expand', '+ 5 minutes', { id })} ${button('collect', 'Collect the paper', { id })}
${button('takeOver', 'Open it on another device', { id })}
${attempt.pausedAt ? button('resume', 'Let the member go on', { id }) : ''}
${button('end', 'End without a result', { id })}</article>`
      })
    const waiting = signUps
      .all()
      .filter(({ isApproved }) => !isApproved)
      .map(
        ({ id, memberId, examId }) =>
          `<article>${nameOf(memberId)} · ${escapeHtml(exams.require(examId).name)} ${button('approve', 'Approve', { id })}</article>`,
      )
    const names = Object.fromEntries(exams.all().map(({ id, name }) => [id, name]))
    return demoPage(
      'Exams',
      `<h2>Who sits an exam</h2>${sitting.join('') || '<p>Nobody</p>'}
<h2>Sign-ups that wait</h2>${waiting.join('') || '<p>None</p>'}
<form method="post"><input type="hidden" name="act" value="change">Change questions of
<select name="examId">${options(names).join('')}</select>, by their places on the paper:
<input name="places" value="3,12" size="8"> <button>Change</button></form>
<form method="post"><input type="hidden" name="act" value="face">The next photo
<select name="verdict">${options(verdicts).join('')}</select> <button>Set</button>
<small>${faceVerdicts.length} set</small></form>
<article>${button('crowd', data.exams.isCrowded ? 'Let members in' : 'Make members queue')}</article>`,
    )
  })

  // Moves the stored end first, because the message carries the seconds left after the change:
  // with 10 minutes left, 5 more give timeExpand_5#900.
  const expand = (id: string, minutes: number) => {
    const attempt = attempts.require(id)
    attempt.endTime += minutes * 60_000
    tell(id, `timeExpand_${minutes}#${Math.round((attempt.endTime - now()) / 1000)}`)
  }
  const acts: Record<string, (form: Record<string, string>) => void> = {
    expand: ({ id }) => expand(id!, 5),
    collect: ({ id }) => tell(id!, 'submitPaper'),
    takeOver: ({ id }) => tell(id!, 'mutipleClientLogin'),
    resume({ id }) {
      const attempt = attempts.require(id)
      // The pause is given back in full: after 90 seconds the end time moves by 90 seconds and the
      // message starts with resume_90. An attempt that was not paused gets 0.
      const seconds = Math.round((now() - (attempt.pausedAt ?? now())) / 1000)
      attempt.pausedAt = undefined
      attempt.faceFailures = 0
      attempt.endTime += seconds * 1000
      tell(id!, `resume_${seconds}#${Math.round((attempt.endTime - now()) / 1000)}`)
    },
    // Status 4 no longer counts as open, so the paper leaves the list. It does not pass through
    // close: no submit time is set and nothing is marked.
    end: ({ id }) => void (attempts.require(id).status = 4),
    approve: ({ id }) => void (signUps.require(id).isApproved = true),
    change({ examId, places = '' }) {
      const paper = exams.require(examId).questions
      // Places count from 1 in the order of typeOrder, not in the order in which the exam stores
      // its questions. The filter keeps the same question objects, so the text appended below
      // reaches the exam itself.
      const questions = typeOrder.flatMap(type => paper.filter(question => question.type === type))
      // Any run of non-digits separates places: 3,12 takes the third and twelfth question, and a
      // place beyond the paper is skipped.
      for (const place of places.split(/\D+/).filter(Boolean)) {
        const question = questions[Number(place) - 1]
        if (!question) continue
        question.content += '<p>（题目已更新）</p>'
        changes.push({ examId: examId!, questionId: question.id, time: now() })
      }
    },
    // Verdicts queue up, and the face checks take the oldest one first.
    face: ({ verdict }) => void faceVerdicts.push(verdict as FaceVerdict),
    crowd: () => void (data.exams.isCrowded = !data.exams.isCrowded),
  }
  post('demo/exam', ({ form }) => {
    acts[form.act]?.(form)
    return redirect('/demo/exam')
  })
}
