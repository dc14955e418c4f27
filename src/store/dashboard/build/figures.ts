/*
 * Turns payloads from the dashboard services into labelled figures, entries of label and count,
 * ranking rows and shortened totals. The functions leave the payload as it is and return new
 * objects, except that `shortTotal` hands back the same payload if its total is small. Where the
 * request can choose what is shown, the choice comes from `extraParam`, with a default from
 * `choices`. Rates and amounts become text here, so the results are for display and not for
 * further sums.
 */
import type { Choices, DashWidgetRequest } from '@/api/dashboard'
import { exactAmountText, rateText } from '@/commons/formats/amounts'
import { t } from '@/commons/texts/i18n'
import { choices, chosen } from './choices'
import type { Frequencies } from './trends'

type Fields = Record<string, any>

/** A number with its label. */
export interface Figure {
  name: string
  key: string
  value: unknown
}
/**
 * Makes a builder from rows of text key, field and optional conversion. Labels are translated at
 * each call, not when the module loads. With a null payload all figures stay, with an empty text
 * as value, and no conversion runs.
 */
const figures =
  (...entries: [textKey: string, field: string, shown?: (value: any) => unknown][]) =>
  (payload: Fields | null): Figure[] =>
    entries.map(([textKey, key, shown = value => value]) => ({
      name: t(textKey),
      key,
      value: payload ? shown(payload[key]) : '',
    }))

export const gensee = figures(
  ['lkh.204160', 'genseeNum'],
  ['lkh.204161', 'genseePersonTimes'],
  ['lkh.204162', 'averageTime', seconds => Math.floor(seconds / 60)],
)
const examFigures = figures(['lkh.204158', 'examMember'], ['lkh.204159', 'examPassRate', rateText])
/** Missing data is an error here: there are always members who could have taken part. */
export function exam(payload: Fields | null) {
  if (!payload) throw new Error('No exam figures')
  return examFigures(payload)
}
export const train = figures(['lkh.204157', 'graduatePersonTimes'], ['lkh.204156', 'trainPersonTimes'])
export const course = figures(['lkh.1065621', 'studyMember'], ['lkh.1065622', 'personTimes'])

const noStudy = { averageStudyTime: '', personTimes: '', studyMember: '', studyTime: '' }
/** Also returns the numbers of `total`. */
export function courseStudyData(payload: Fields) {
  const total = payload.total ?? noStudy
  // The totals are also spread last, so they win over fields of the same name in the payload.
  // Without a `total`, the four numbers are empty texts.
  return { ...payload, total, ...total }
}

/** How many members have signed in this month and today. */
export const monthlyLoginCase = ({ dayMemberNum, total }: Fields) => ({
  monthMemberNum: 0,
  monthVisitors: 0,
  dayMemberNum,
  ...total,
})
/**
 * Adds the region to the figures of `monthlyLoginCase`, where the two month values are 0 unless
 * `total` has them.
 */
export const loginCase = (payload: Fields) => ({ region: payload.region, ...monthlyLoginCase(payload) })
export const areaLoginCase = ({ region }: Fields) => ({ region })
export const loginRate = (payload: Fields) => ({ ...payload, activeRate: rateText(payload.activeRate) })

/**
 * All three terminals are selected at first. A `terminal` in `extraParam` replaces the whole set,
 * not single codes.
 */
export const loginTime = (payload: Fields, { extraParam }: DashWidgetRequest) => ({
  datas: { ...payload, ...payload.total },
  e: { terminal: choices('terminal', 3, 1, 2, 3), ...extraParam },
})

/** A label and its count. */
export type Entry = Record<string, number | string>

/**
 * The keys are the codes that a choice refers to; each entry has the label and the payload's
 * field.
 */
const terminals = {
  1: ['PC', 'pcVisitors'],
  2: ['APP', 'appVisitors'],
  3: ['H5', 'h5Visitors'],
  4: ['IOS', 'appIosVisitors'],
  5: ['安卓', 'appAndroidVisitors'],
} as const
type Terminal = (typeof terminals)[keyof typeof terminals]
export function loginTerminal(payload: Fields, { extraParam }: DashWidgetRequest): Entry[] {
  // Codes 4 and 5 are left empty by default, so the last two terminals appear only if the request
  // selects them.
  const shown: Choices = extraParam?.terminal ?? choices('terminal', 5, 1, 2, 3)
  return chosen<Terminal>(shown, terminals).map(([label, field]) => ({ [label]: payload[field] || 0 }))
}

export const loginNumber = (payload: Frequencies): Entry[] => [
  { [t('lkh.204197')]: payload.part1MemberNum },
  { [t('lkh.204198')]: payload.part2MemberNum },
  { [t('lkh.204199')]: payload.part3MemberNum },
  { [t('lkh.204200')]: payload.part4MemberNum },
]

const eachValue = (rows: Entry[], shown: (value: number | string) => string): Entry[] =>
  rows.map(row => Object.fromEntries(Object.entries(row).map(([label, value]) => [label, shown(value)])))
export const dashColumnCourse = (rows: Entry[]) => eachValue(rows, rateText)
/** 1 means rates. */
export const dashLineCourse = (rows: Entry[], { type }: DashWidgetRequest) =>
  eachValue(rows, Number(type) === 1 ? rateText : String)

/** Names may start with a number, by which they are sorted. The first one without such a number comes last. */
export function dashColumnLearn(payload: Entry): Entry[] {
  // Keeps the text between the first and the second hyphen: "1-north" becomes "north", and a name
  // without a hyphen stays whole.
  const [first, ...others] = Object.entries(payload).map(([name, value]) => ({
    [name.includes('-') ? name.split('-')[1]! : name]: value,
  }))
  return first ? [...others, first] : []
}

export const dashMatrix = (rows: Fields[]) =>
  rows.map(row => ({ ...row, studyCompleteRate: exactAmountText(row.studyCompleteRate) }))

export interface RankRow {
  name: string
  total: number
  /** What kind of activity it is. */
  type?: string
}
/**
 * Keeps the order of the service and does not sort. An empty name falls through to the next field
 * because of `||`, while `??` lets a total of 0 stand.
 */
export const dashRank = (rows: Fields[]): RankRow[] =>
  rows.slice(0, 20).map(row => ({
    ...row,
    name: row.name || row.memberName || row.orgName,
    total: row.total ?? row.totalVisitors ?? row.totalMemberNum,
  }))

/**
 * Must go from the largest to the smallest, as `find` takes the first entry that fits. `by` is the
 * divisor where it differs from the threshold: the second unit starts at 10,000,000 but counts in
 * steps of 10,000.
 */
const units = [
  { from: 100_000_000, unit: '亿+' },
  { from: 10_000_000, by: 10_000, unit: '万+' },
]
/** A very large total with a unit. It is cut off, never rounded up: { figure: "1234.56", unit: "万+" }. */
export interface ShortTotal {
  figure: string
  unit: string
}
export function shortTotal<T extends { total?: number }>(payload: T) {
  const { total = 0 } = payload
  const short = units.find(({ from }) => total >= from)
  // Smaller totals stay plain numbers, so a caller has to expect either a number or a
  // `ShortTotal`.
  if (!short) return payload
  const { from, by = from, unit } = short
  // Rounds down in hundredths of the unit: 12,345,678 / 100 is cut to 123,456, which gives
  // "1234.56".
  const figure = (Math.floor(total / (by / 100)) / 100).toFixed(2)
  return { ...payload, total: { figure, unit } satisfies ShortTotal }
}
