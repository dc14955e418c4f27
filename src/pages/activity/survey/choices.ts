import type { SurveyOption } from '@/api/surveys'
import type { Choice } from '@/components/questions/ChoiceQuestion.vue'
import { optionLetter } from '@/store/exam/questions'

/** Options as the choice shows them, each by its place. Nothing is right or wrong here. */
export const choicesOf = (options: readonly SurveyOption[]): Choice[] =>
  options.map(({ value }, place) => ({ key: String(place), label: optionLetter(place), html: value }))
