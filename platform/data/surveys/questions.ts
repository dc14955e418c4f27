/*
 * Turns short drafts of questions into the dimensions of a survey paper. The builders fix the
 * type, the default for being required and the lettered options, but know nothing of ids. paperOf
 * then gives ids to parts, questions and rows, all starting with the survey's id, and puts the
 * same prefix on the targets of skip rules so that both sides still match.
 */
import type { SkipRule, SurveyDimension, SurveyOption, SurveyQuestion } from '../../../src/api/surveys'

/** A question as the survey's author wrote it; its ids come with its paper. */
export type Draft = Omit<SurveyQuestion, 'id' | 'dimensionId' | 'subs'> & { rows?: string[]; key?: string }

/**
 * Options are named by their place, so a question can have eight at most; a ninth would get no
 * name.
 */
const letters = 'ABCDEFGH'

type OptionDraft = string | [text: string, more: Partial<SurveyOption>]

/**
 * Scores fall from the number of options down to 1, so drafts must be listed best first: five
 * options score 5, 4, 3, 2, 1. The extra fields are spread last and win over the name, text and
 * score set here.
 */
const options = (drafts: OptionDraft[]): SurveyOption[] =>
  drafts.map((draft, place) => {
    const [value, more] = typeof draft === 'string' ? [draft, {}] : draft
    return { name: letters[place]!, value, score: drafts.length - place, ...more }
  })

export const single = (content: string, drafts: OptionDraft[], more: Partial<Draft> = {}): Draft => ({
  type: 1,
  content,
  required: 1,
  questionAttrs: options(drafts),
  ...more,
})
/**
 * The type comes after the spread because single has already set it to 1. Limits such as minChoice
 * pass through in the extra fields.
 */
export const multiple = (content: string, drafts: OptionDraft[], more: Partial<Draft> = {}): Draft => ({
  ...single(content, drafts, more),
  type: 2,
})
export const essay = (content: string, more: Partial<Draft> = {}): Draft => ({
  type: 5,
  content,
  required: 0,
  ...more,
})
/** Each row is rated with the same options. */
export const ratings = (
  content: string,
  rows: string[],
  drafts: OptionDraft[],
  more: Partial<Draft> = {},
): Draft => ({ type: 9, content, required: 1, rows, questionAttrs: options(drafts), ...more })

/** The option that asks for words of one's own. */
export const other: OptionDraft = ['其他', { type: 11 }]

/**
 * Kept from best to worst because the scores depend on it. Taking the first four, as survey-01
 * does, gives scores 4 to 1.
 */
export const agreement = ['非常满意', '满意', '一般', '不太满意', '不满意']

/** Skip rules name their target by the key of its question. */
const targetIn = (survey: string, rule?: SkipRule): SkipRule | undefined =>
  rule?.nextQuestionId ? { ...rule, nextQuestionId: `${survey}-${rule.nextQuestionId}` } : rule

/** A paper from its parts, each with its questions. */
export const paperOf = (
  survey: string,
  parts: [name: string, questions: Draft[], description?: string][],
): SurveyDimension[] => {
  // Shared by the parts, so numbering goes on from one part to the next. The default that raises
  // it runs just for questions without a key: in survey-02 the essay "reason" takes no number, and
  // the question after it is question-4.
  let counter = 0
  return parts.map(([name, questions, description], place) => {
    const dimensionId = `${survey}-part-${place + 1}`
    return {
      name,
      description,
      questions: questions.map(({ rows, key = `question-${++counter}`, ...draft }) => {
        // A key must be unique within its survey. "reason" becomes "survey-02-reason", the same
        // string that targetIn makes for the rules pointing to it.
        const id = `${survey}-${key}`
        return {
          ...draft,
          id,
          dimensionId,
          questionAttrs: draft.questionAttrs?.map(option => ({ ...option, ...targetIn(survey, option) })),
          dimensionQuestion: draft.dimensionQuestion && {
            ...draft.dimensionQuestion,
            ...targetIn(survey, draft.dimensionQuestion),
          },
          subs: rows?.map((content, row) => ({
            id: `${id}-row-${row + 1}`,
            content,
            questionAttrs: draft.questionAttrs ?? [],
          })),
        }
      }),
    }
  })
}
