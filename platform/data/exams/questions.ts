/*
 * Turns plain arguments into exam questions: each builder fixes the type and the form of the
 * solution, and `question` adds the id and the defaults. Points come in whole and are stored times
 * 100. Ids come from one counter shared by the whole module, so they depend on the order in which
 * papers are built, and a question added early shifts the ids after it.
 */
import type { PaperQuestion, QuestionOption, QuestionType } from '../../../src/api/exam'

/** A question with its solution, as the exam's author wrote it. */
export interface AuthoredQuestion extends Omit<PaperQuestion, 'answerRecord' | 'order' | 'subs'> {
  /** What a right answer reads; nothing for essays, which people mark. */
  solution?: string
  /**
   * Not only choices: for true-or-false, blanks and essays a single entry holds the answer or
   * reference text.
   */
  questionAttrCopys: QuestionOption[]
  subs?: AuthoredQuestion[]
}

type Draft = Pick<AuthoredQuestion, 'content' | 'score'> & Partial<AuthoredQuestion>

let counter = 0
/**
 * The draft is spread last, so its fields win over the defaults.
 */
const question = (type: QuestionType, draft: Draft): AuthoredQuestion => ({
  id: `question-${String(++counter).padStart(4, '0')}`,
  type,
  questionAttrCopys: [],
  ...draft,
})

/**
 * `type` '0' marks a right option and '1' a wrong one. Ids count from 1, while `name` and `order`
 * count from 0, as solutions do.
 */
const options = (texts: string[], right: number[]) =>
  texts.map((value, index) => ({
    id: `option-${index + 1}`,
    name: index,
    order: index,
    value,
    type: right.includes(index) ? '0' : '1',
  }))

/** One right option, by its place. */
export const single = (points: number, content: string, texts: string[], right: number, parsing?: string) =>
  question(1, {
    content,
    parsing,
    score: points * 100,
    questionAttrCopys: options(texts, [right]),
    solution: String(right),
  })

/**
 * The places are joined as given: [0, 1, 3] becomes "0,1,3".
 */
export const multiple = (
  points: number,
  content: string,
  texts: string[],
  right: number[],
  parsing?: string,
) =>
  question(2, {
    content,
    parsing,
    score: points * 100,
    questionAttrCopys: options(texts, right),
    solution: right.join(),
  })

/** "1" is right, "0" wrong. */
export const trueOrFalse = (points: number, content: string, isTrue: boolean, parsing?: string) =>
  question(3, {
    content,
    parsing,
    score: points * 100,
    questionAttrCopys: [{ id: 'option-1', name: 0, value: isTrue ? '1' : '0', type: '0' }],
    solution: isTrue ? '1' : '0',
  })

/**
 * The option joins the texts for reading; the solution uses a separator of its own, giving
 * "自己@answer@他人".
 */
export const blanks = (points: number, content: string, texts: string[], parsing?: string) =>
  question(4, {
    content,
    parsing,
    score: points * 100,
    questionAttrCopys: [{ id: 'option-1', name: 0, value: texts.join('、'), type: '0' }],
    solution: texts.join('@answer@'),
  })

export const essay = (points: number, content: string, reference: string) =>
  question(5, {
    content,
    score: points * 100,
    questionAttrCopys: [{ id: 'option-1', name: 0, value: reference, type: '0' }],
  })

/**
 * The parts' scores are already times 100, so they are only summed: 600 + 800 + 1000 = 2400. The
 * parts were built before the passage and have lower ids; copies of them receive its id as
 * `parentId`.
 */
export const reading = (content: string, subs: AuthoredQuestion[]) => {
  const passage = question(6, { content, score: subs.reduce((sum, { score }) => sum + score, 0) })
  return { ...passage, subs: subs.map(sub => ({ ...sub, parentId: passage.id })) }
}

/** The options stand in the wrong order; `right` names them in the right one. */
export const sorting = (points: number, content: string, texts: string[], right: number[]) =>
  question(8, { content, score: points * 100, questionAttrCopys: options(texts, []), solution: right.join() })
