import {
  requirementItems,
  type ChapterProgress,
  type ClassInfo,
  type Requirement,
  type RequirementItem,
  type RequirementProgress,
} from '../../api/training'

/** A learner's progress: the reached level, and the percentage of the next one. */
export interface UserLevel {
  /** -1 unknown, 0 started, 1 standard, 2 excellent. */
  level: -1 | 0 | 1 | 2
  /** With two decimals. */
  percent: string
  /** Whether the class has an excellent level. */
  hasExcellent: boolean
}

const unknown: UserLevel = { level: -1, percent: '0', hasExcellent: true }
const written = (share: number) => (share * 100).toFixed(2)
/** 0 if there is nothing to do. */
const shareOf = (part: number, whole: number) => (whole ? part / whole : 0)

function levelByChapters(progress: ChapterProgress): UserLevel {
  const { progressFlag, chapterNum, excellentChapterNum, chapterAllNum } = progress
  if (progressFlag !== 1 && progressFlag !== 2) return unknown
  const hasExcellent = progressFlag === 2
  const standard = shareOf(chapterNum, chapterAllNum)
  if (standard < 1) return { level: 0, percent: written(standard), hasExcellent }
  if (!hasExcellent) return { level: 1, percent: written(standard), hasExcellent }
  const excellent = shareOf(excellentChapterNum, chapterAllNum)
  return { level: excellent < 1 ? 1 : 2, percent: written(excellent), hasExcellent }
}

/** The requirements that a level has. */
const required = (requirement: Requirement) => requirementItems.filter(item => requirement[item])

function itemShare(progress: RequirementProgress, requirement: Requirement, item: RequirementItem) {
  const achieved = progress[item] ?? 0
  return Math.min(1, achieved / requirement[item]!)
}

/** How much of a level is done, as a percentage. */
export function calcPercent(progress: RequirementProgress, requirement: Requirement): string {
  const items = required(requirement)
  const sum = items.reduce((total, item) => total + itemShare(progress, requirement, item), 0)
  return written(shareOf(sum, items.length))
}

function levelByRequirements(progress: RequirementProgress): UserLevel {
  const { upgradeRequirement } = progress
  const percentOf = (assessment: 1 | 2) => {
    const requirement = upgradeRequirement.find(row => row.assessment === assessment)
    return requirement && calcPercent(progress, requirement)
  }
  const hasExcellent = upgradeRequirement.length > 1
  const standard = percentOf(1)
  if (standard === undefined) return unknown
  if (Number(standard) < 100) return { level: 0, percent: standard, hasExcellent }
  const excellent = percentOf(2)
  if (excellent === undefined) return { level: 1, percent: standard, hasExcellent }
  return { level: Number(excellent) < 100 ? 1 : 2, percent: excellent, hasExcellent }
}

export type ProcessStudy = ChapterProgress | RequirementProgress

/** Classes are graded by their chapters (2) or by requirement levels (3). */
export function userLevel(
  { assessmentType }: Pick<ClassInfo, 'assessmentType'>,
  processStudy: ProcessStudy | undefined,
): UserLevel {
  if (!processStudy) return unknown
  if (Number(assessmentType) === 2) return levelByChapters(processStudy as ChapterProgress)
  return Number(assessmentType) === 3 ? levelByRequirements(processStudy as RequirementProgress) : unknown
}

/** One requirement of a level, and how much of it is done. */
export interface RequirementRow {
  item: RequirementItem
  /** 1 or more means done. */
  percent: number
  requireNum: number
  achieved: number
}

/** The requirements of the standard level, and of the excellent one if there is one. */
export function requirementRows(progress: RequirementProgress | undefined): RequirementRow[][] {
  const { upgradeRequirement = [] } = progress ?? {}
  return [1, 2].flatMap(level => {
    const requirement = upgradeRequirement.find(({ assessment }) => assessment === level)
    if (!requirement) return []
    return [
      required(requirement).map(item => {
        const requireNum = requirement[item]!
        const achieved = progress![item] ?? 0
        return { item, requireNum, achieved, percent: achieved / requireNum }
      }),
    ]
  })
}
