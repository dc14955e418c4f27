import { sectionTypes, type CourseSection } from '@/api/courseStudy'
import { t } from '@/commons/texts/i18n'
import { toMinutes } from '@/commons/formats/time'
import { sectionTypeMap } from './texts'
import type { ProcessRule } from '@/store/persistence'
import { isMedia } from './order'

/** Web pages in the resource platform's cloud have a type of their own in lists. */
const listedType = ({ sectionType, isCloud }: Pick<CourseSection, 'sectionType' | 'isCloud'>) =>
  sectionType === sectionTypes.url && isCloud === 2 ? sectionTypes.cloudUrl : sectionType

export function typeLabel(section: Pick<CourseSection, 'sectionType' | 'isCloud'>): string {
  const [key = '', untranslated = ''] = (sectionTypeMap[listedType(section)] ?? '').split('+')
  return key ? t(key) + untranslated : ''
}

/** The name with the file's extension, but not twice. */
export function sectionName({ name, fileType }: Pick<CourseSection, 'name' | 'fileType'>): string {
  return fileType && !name.includes(`.${fileType}`) ? `${name}.${fileType}` : name
}

export const requiredLabel = ({ required }: Pick<CourseSection, 'required'>): string =>
  t(required === 1 ? 'lkh.202419' : 'lkh.202418')

/** Texts by `finishStatus`. */
const statusTexts: Record<'exam' | 'task' | 'other', Record<number, string>> = {
  exam: { 0: 'lkh.105058', 1: 'lkh.105185', 2: 'lkh.105094', 5: 'lkh.1067704', 6: 'lkh.105136' },
  task: { 0: 'lkh.105136', 2: 'lkh.105094', 5: 'lkh.202420', 6: 'lkh.202405' },
  other: { 0: 'lkh.105058', 1: 'lkh.105143', 2: 'lkh.105094', 4: 'lkh.105094' },
}

export function statusLabel({
  sectionType,
  finishStatus = 0,
}: Pick<CourseSection, 'sectionType' | 'finishStatus'>): string {
  const kind =
    sectionType === sectionTypes.exam ? 'exam' : sectionType === sectionTypes.task ? 'task' : 'other'
  const key = statusTexts[kind][finishStatus]
  return key ? t(key) : ''
}

const documents: readonly number[] = [
  sectionTypes.pdf,
  sectionTypes.image,
  sectionTypes.url,
  sectionTypes.scorm,
  sectionTypes.epub,
]

/** When a section is finished: a percentage for media, seconds for a document, `undefined` for others. */
export function requiredValue(section: CourseSection, rule: ProcessRule = {}): number | undefined {
  const isPlayed = isMedia(section) && section.sectionType !== sectionTypes.videoLike
  if (!isPlayed && !documents.includes(section.sectionType)) return undefined
  // Until the progress is loaded, the company's rule is used.
  const { completedRule = -1 } = section
  if (Number(rule.sectionRuleSwitch ?? 0) !== 0 && completedRule !== -1) return completedRule
  return Number((isPlayed ? rule.videoCompletionRule : rule.courseCompletionRule) ?? 0)
}

/** A short colon without a space, as there is little room. */
const told = (label: string, value: string) => label + t('lkh.client.mark.tightColon') + value

/** The length of a section, and the member's progress. */
export function progressLine(section: CourseSection, rule: ProcessRule = {}, courseShowRule = ''): string {
  const required = requiredValue(section, rule)
  if (required === undefined) return ''
  const { finishStatus, totalTime, completedRate = 0, studyTotalTime = 0, sectionType } = section
  // Documents often have no length.
  const length = totalTime ? toMinutes(totalTime) : ''
  const withLength = (words: string) => [length, words].filter(Boolean).join(' ｜ ')
  const studied = told(t('lkh.103272'), toMinutes(studyTotalTime))
  const wanted = `${t('lkh.103253')}${toMinutes(required)}`
  if (listedType(section) !== sectionType) {
    const isCountedHere = Number(rule.sectionRuleSwitch) === 1 && courseShowRule === '1'
    if (!isCountedHere) return ''
    return finishStatus === 2 || finishStatus === 4 ? length : withLength(studied + wanted)
  }
  if (finishStatus === 2) return length
  if (isMedia(section))
    return withLength(
      `${told(t('lkh.103252'), `${completedRate}%`)}${t('lkh.client.mark.tightComma')}${t('lkh.103317')}${required}%`,
    )
  return sectionType === sectionTypes.scorm
    ? length
    : withLength(studied + t('lkh.client.mark.tightComma') + wanted)
}

/** The best score of an exam, stored times 100. "- " if the company hides it, `undefined` if there is none. */
export function scoreText({
  topScore,
  showAnswerRule,
}: {
  topScore?: number
  showAnswerRule?: number
}): string {
  if (topScore === undefined || topScore === null) return ''
  const score = showAnswerRule === -1 ? '- ' : String(Math.round(topScore / 10) / 10)
  return score + t('lkh.105068')
}
