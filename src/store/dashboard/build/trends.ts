/*
 * Builds the data for the dashboard's charts: columns over time, and one bar chart of the ways to
 * sign in. Each builder makes its series with `bar`, `line` or by hand and takes the axis labels
 * from the same rows or choices, so that points and labels match by position. Legend names come
 * from the series or from the same text keys. `loginTrend` and `loginWay` first narrow their
 * columns with `chosen`, using the request's codes or a default. No state is kept between calls.
 */
import type { DashWidgetRequest } from '@/api/dashboard'
import { exactAmountText, numberFormatData } from '@/commons/formats/amounts'
import { t } from '@/commons/texts/i18n'
import {
  bar,
  dottedTip,
  faint,
  legendOf,
  line,
  monthTip,
  plainTip,
  roundAbove,
  roundBelow,
  timed,
  type DashChartData,
} from './chart'
import { choices, chosen } from './choices'

interface Timed {
  time: string
}
const times = (rows: readonly Timed[]) => rows.map(({ time }) => time)
/**
 * Gives text with two decimals: 90 becomes "1.50".
 */
const inHours = (minutes: number) => (minutes / 60).toFixed(2)
const noLines = { splitLine: { show: false } }

type CountedLives = Timed & { genseeNum: number }
type Totals = Timed & { total: number }
type LivePayload = CountedLives[] | { genseeNum: Totals[]; genseeTime: Totals[] } | null | undefined

/** Live classes: their number (1), their duration (2), or both (3). */
export function genseeCase(payload: LivePayload, { type }: DashWidgetRequest): DashChartData {
  // Converted so that the comparison with 3 also holds for the text "3".
  const mode = Number(type)
  // Modes 1 and 2 read a plain list, mode 3 an object with two lists. The shape that did not come
  // is replaced by empty lists, so a null payload gives a chart without points.
  const rows = Array.isArray(payload) ? payload : []
  const both = payload && !Array.isArray(payload) ? payload : { genseeNum: [], genseeTime: [] }
  // Mode 2 has no entry here, and mode 1 has none in `hours`. A missing entry gives the series its
  // default of no data, and the `in` checks below keep it out of the legend.
  const counts: Record<number, unknown[]> = {
    1: timed(rows, row => row.genseeNum),
    3: timed(both.genseeNum, row => row.total),
  }
  // The service uses `genseeNum` for minutes in mode 2, so the same field that is a count above is
  // divided by 60 here.
  const hours: Record<number, unknown[]> = {
    2: timed(rows, row => inHours(row.genseeNum)),
    3: timed(both.genseeTime, row => inHours(row.total)),
  }
  const nameTextStyle = { color: faint }
  const number = line('lkh.204160', '#0CD1E4', counts[mode])
  // Index 1 puts the bars on the right axis `y2`, because hours and counts need separate scales.
  const duration = bar('lkh.204163', '#46D9FF', hours[mode], 2, { yAxisIndex: 1 })
  return {
    grid: { top: '33%', right: '10%' },
    boundaryGap: true,
    formatter: dottedTip,
    xData: times(mode === 3 ? both.genseeNum : rows),
    yAxis: { name: t('lkh.204160'), nameTextStyle, minInterval: 1 },
    y2: { name: t('lkh.204206'), nameTextStyle, ...noLines },
    legend: legendOf(
      ...(mode in counts ? [[number, 'line'] as const] : []),
      ...(mode in hours ? [[duration, 'square'] as const] : []),
    ),
    series: [number, duration],
  }
}

interface Trained extends Timed {
  graduatePersonTimes: number
  trainPersonTimes: number
}
export function trainCase(payload: { data?: Trained[] } | null): DashChartData {
  const rows = payload?.data ?? []
  // Both bars share this name, which puts them on top of each other. The graduates come first in
  // `series` and are the lower part, so they get the lower round corners.
  const stack = 'train'
  const done = timed(rows, row => row.graduatePersonTimes)
  const taken = timed(rows, row => row.trainPersonTimes)
  const graduates = bar('lkh.204157', '#0CD1E4', done, roundBelow, { stack })
  const trained = bar('lkh.204156', '#0A80E2', taken, roundAbove, { stack })
  return {
    xData: times(rows),
    xAxisName: '',
    boundaryGap: true,
    formatter: plainTip,
    legend: legendOf([graduates, 'square'], [trained, 'square']),
    series: [graduates, trained],
  }
}

interface Examined extends Timed {
  examMember: number
  /** Times 100. */
  examPassRate: number
}
/**
 * A full rate is the number 100 without decimals. Others become text: 8,750 gives "87.50".
 */
const passRate = ({ examPassRate }: Examined) =>
  examPassRate === 10_000 ? 100 : exactAmountText(examPassRate)

export function examCase(rows: Examined[]): DashChartData {
  const members = bar(
    'lkh.204158',
    '#0A80E2',
    timed(rows, row => row.examMember),
    2,
  )
  // Drawn on the right axis, whose labels have a percent sign, while the members use the left one.
  const passed = line('lkh.204159', '#24895B', timed(rows, passRate), { yAxisIndex: 1 })
  return {
    xData: times(rows),
    boundaryGap: true,
    formatter: dottedTip,
    legend: { ...legendOf([members, 'square'], [passed, 'line']), top: '6%' },
    yAxis: { axisLine: { show: false } },
    yFormatter: numberFormatData,
    y2: { ...noLines, axisLabel: { color: faint, fontSize: 10, formatter: '{value}%' } },
    series: [members, passed],
  }
}

interface Studied extends Timed {
  personTimes: number
  studyMember: number
}
/**
 * Fills the area below a line from top to bottom. The index of a color is its offset, so there
 * must be exactly two: the first at 0, the second at 1.
 */
const shade = (...colors: [string, string]) => ({
  areaStyle: {
    color: {
      type: 'linear',
      x: 0,
      y: 0,
      x2: 0,
      y2: 1,
      colorStops: colors.map((color, offset) => ({ offset, color })),
    },
  },
})
export function courseJoinCase(rows: Studied[]): DashChartData {
  const members = line(
    'lkh.1065621',
    '#0CD1E4',
    timed(rows, row => row.studyMember),
    shade('rgba(12,209,228,1)', 'rgba(12,209,228,.2)'),
  )
  const visits = line(
    'lkh.1065622',
    '#34CE98',
    timed(rows, row => row.personTimes),
    shade('#66E3A1', 'rgba(51,205,152,.1)'),
  )
  return {
    xData: times(rows),
    xAxisName: '',
    boundaryGap: false,
    legend: legendOf([members, 'line'], [visits, 'line']),
    series: [members, visits],
  }
}

/**
 * The keys are the codes of `statIndex`. Their order sets the order of the series, whatever the
 * order of the choice.
 */
const loginColumns = {
  1: ['lkh.204205', '#44B0F8', 'totalMemberNum'],
  2: ['lkh.204644', '#F88D32', 'totalVisitors'],
  3: ['lkh.204185', '#05FFFF', 'pcVisitors'],
  4: ['lkh.204186', '#638EFF', 'appVisitors'],
  5: ['lkh.204187', '#F1B27F', 'h5Visitors'],
} as const
type LoginColumn = (typeof loginColumns)[keyof typeof loginColumns]
type LoginDay = { date: string } & Partial<Record<LoginColumn[2], number>>

export function loginTrend(
  { total = [] }: { total?: LoginDay[] },
  { extraParam }: DashWidgetRequest,
): DashChartData {
  // Only the first column is selected if the request has no choice.
  const shown = chosen<LoginColumn>(extraParam?.statIndex ?? choices('statIndex', 5, 1), loginColumns)
  // There is a series for each column, chosen or not, so its position never shifts; one that was
  // not chosen has no points. `includes` compares by identity, which works because `chosen`
  // returns the table's own entries. A missing number becomes null in the series, and `monthTip`
  // shows it as 0.
  const series = Object.values(loginColumns).map(column => {
    const [textKey, color, field] = column
    return line(textKey, color, shown.includes(column) ? total.map(row => row[field] ?? null) : [])
  })
  return {
    xData: total.map(({ date }) => date),
    xAxisName: '',
    boundaryGap: false,
    formatter: monthTip(),
    yFormatter: numberFormatData,
    legend: { data: shown.map(([textKey]) => ({ name: t(textKey), icon: 'line' })) },
    series,
  }
}

export type Frequencies = Record<`part${1 | 2 | 3 | 4}MemberNum`, number>
export function loginFrequency({ total }: { total: ({ date: string } & Frequencies)[] }): DashChartData {
  const column = (part: keyof Frequencies) => total.map(row => row[part])
  const stack = { stack: 'frequency' }
  // The four parts are stacked in this order, so only the first and the last have round corners.
  // The first one also replaces the fixed width from `bar` with a maximum, which lets it become
  // narrower than 10.
  const series = [
    bar('lkh.204197', '#46D9FF', column('part1MemberNum'), roundBelow, {
      ...stack,
      barWidth: undefined,
      barMaxWidth: 10,
    }),
    bar('lkh.204198', '#D3F6FF', column('part2MemberNum'), 0, stack),
    bar('lkh.204199', '#0A80E2', column('part3MemberNum'), 0, stack),
    bar('lkh.204200', '#3CFF9C', column('part4MemberNum'), roundAbove, stack),
  ]
  return {
    xData: total.map(({ date }) => date),
    xAxisName: '',
    boundaryGap: true,
    formatter: monthTip(t('lkh.105148')),
    yFormatter: numberFormatData,
    legend: legendOf(...series.map(one => [one, 'square'] as const)),
    series,
  }
}

/**
 * There is no entry for code 4. `chosen` skips it, so the default of seven codes gives six bars.
 */
const loginWays = {
  1: ['lkh.105099', 'accountVisitors'],
  2: ['lkh.1065643', 'mobileVisitors'],
  3: ['lkh.105095', 'emailVisitors'],
  5: ['lkh.204191', 'qrcodeVisitors'],
  6: ['lkh.204190', 'faceVisitors'],
  7: ['lkh.105089', 'otherVisitors'],
} as const
type Way = (typeof loginWays)[keyof typeof loginWays]

/**
 * Counts may come as text and are turned into numbers. A missing one becomes null, not 0, so its
 * label stays but it has no value.
 */
export function loginWay(
  payload: Partial<Record<Way[1], number | string>>,
  { setting }: DashWidgetRequest,
): DashChartData {
  const ways = chosen<Way>(setting?.loginType ?? choices('loginType', 7, 1, 2, 3, 4, 5, 6, 7), loginWays)
  // Used for both the tooltip and the label on the bar. If the formatted number is an empty text,
  // "0" is shown.
  const count = ({ value }: { value: unknown }) => numberFormatData(value as number) || '0'
  return {
    grid: { top: '10%' },
    xData: ways.map(([textKey]) => t(textKey)),
    xAxisGapless: true,
    boundaryGap: true,
    // There is one series, so the first point is enough. An empty list gives an empty text.
    formatter: ([point]) => (point ? `${point.name}: ${count(point)}` : ''),
    yFormatter: numberFormatData,
    series: [
      {
        type: 'bar',
        barWidth: 13,
        itemStyle: { color: '#9BF396', borderRadius: 2 },
        label: { show: true, position: 'top', color: '#fff', fontSize: 10, formatter: count },
        data: ways.map(([, field]) => (payload[field] === undefined ? null : Number(payload[field]))),
      },
    ],
  }
}
