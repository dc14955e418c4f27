/*
 * Turns a saved vote into a draft to type in, checks the draft, and turns it back into what is
 * sent. Texts are saved as HTML but typed as plain text, so a loaded entry carries both, and
 * `savedHtml` gets both when the form is built. `wrongWith` goes through the draft from top to
 * bottom and stops at the first fault.
 */
import type { VoteForm, VotePaper } from '@/api/vote'
import type { Wrong } from '@/commons/feedback/wrongField'
import { validators } from '@/commons/formats/validators'
import { t } from '@/commons/texts/i18n'
import { savedHtml, typedText } from '@/commons/texts/typedText'

/** A text as it is typed, with the HTML that it was loaded as. */
interface Typed {
  text: string
  /**
   * Missing for entries that were added in the form.
   */
  html?: string
}
export interface QuestionDraft extends Typed {
  type: number
  maxChoice: number
  options: Typed[]
}
export interface VoteDraft {
  title: string
  /**
   * 0 while none is chosen.
   */
  endTime: number
  data: QuestionDraft[]
}

export const emptyQuestion = (): QuestionDraft => ({
  text: '',
  type: 1,
  maxChoice: 1,
  options: [{ text: '' }, { text: '' }],
})
export const emptyVote = (): VoteDraft => ({ title: '', endTime: 0, data: [emptyQuestion()] })

const typed = (html: string): Typed => ({ text: typedText(html), html })
/**
 * Reads the questions of the first dimension only; without one the draft has none. Type 1 gets a
 * `maxChoice` of 1, whatever was saved.
 */
export const draftOf = ({ name, endTime, dimensions }: VotePaper): VoteDraft => ({
  title: name,
  endTime,
  data: (dimensions[0]?.questions ?? []).map(({ content, type, maxChoice, questionAttrs }) => ({
    ...typed(content),
    type,
    maxChoice: type === 1 ? 1 : maxChoice,
    options: questionAttrs.map(({ value }) => typed(value)),
  })),
})
/**
 * Options get their letters by position: index 0 is "A", index 2 is "C". Removing one moves the
 * letters of those after it.
 */
export const formOf = ({ title, endTime, data }: VoteDraft, classId: string): VoteForm => ({
  classId,
  name: title,
  endTime,
  questions: JSON.stringify(
    data.map(({ text, html, type, maxChoice, options }) => ({
      type,
      maxChoice,
      content: savedHtml(text, html),
      questionAttrs: options.map((option, index) => ({
        name: String.fromCharCode('A'.charCodeAt(0) + index),
        value: savedHtml(option.text, option.html),
      })),
    })),
  ),
})

/** What is wrong with an entry, counted from 1. */
const entryCheck = (missing: string, limit: number) => (text: string, index: number) => {
  // Indexes start at 0, people count from 1.
  const place = `${t('lkh.197384')}${index + 1}`
  if (!validators.required.test(text)) return place + t(missing)
  if (!validators.maxLength.test(text, limit))
    return place + t('lkh.197385') + t('lkh.client.class.entryTooLong', [limit])
  return validators.checkEmoji.test(text) ? '' : validators.checkEmoji.message
}
export const longestOption = 30
export const commentValidator = entryCheck('lkh.103140', longestOption)
export const Validatorattr = entryCheck('lkh.103142', 5000)

/** The first thing that keeps a vote from being sent, and its field. */
export function wrongWith({ title, endTime, data }: VoteDraft, now = Date.now()): Wrong | undefined {
  if (!title) return { message: t('lkh.102558'), field: 'title' }
  // An end of 0 is before `now` as well, so this one check covers both cases and only the message
  // differs.
  if (endTime <= now) return { message: t(endTime ? 'lkh.102536' : 'lkh.102535'), field: 'endTime' }
  // A question's own text comes before its options. An empty second option of the first question
  // gives "option-0-1".
  for (const [place, { text, options }] of data.entries()) {
    const wrong = Validatorattr(text, place)
    if (wrong) return { message: wrong, field: `question-${place}` }
    for (const [index, option] of options.entries()) {
      const message = commentValidator(option.text, index)
      if (message) return { message, field: `option-${place}-${index}` }
    }
  }
  return undefined
}
