import { numberFormatData } from '@/commons/formats/amounts'
import { escapeHtml } from '@/commons/texts/escapeHtml'
import { t } from '@/commons/texts/i18n'

type Settings = Record<string, unknown>
export interface Point {
  name: string
  seriesName: string
  value: number | string | null | undefined
  color: string
}

/** A chart with one axis of labels. Missing settings have defaults. */
export interface DashChartData {
  /** The position of the plot. */
  grid?: Settings
  legend?: Settings & { data?: { name: string; icon: 'line' | 'square' }[] }
  xData: readonly (string | number)[]
  xAxisName?: string
  /** Shows all labels, and shortens long ones. */
  xAxisGapless?: boolean
  xRotate?: number
  /** Labels are between the ticks, as for bars. */
  boundaryGap?: boolean
  /** The text for the touched points. */
  formatter?: (points: Point[]) => string
  yFormatter?: (value: number) => string
  yAxis?: Settings
  /** The second value axis, on the right. */
  y2?: Settings
  series: ChartSeries[]
}
export interface ChartSeries extends Settings {
  name?: string
  data: unknown[]
}

export const faint = '#7A8FAC'

/** The values of a column, each with its time. */
export const timed = <T extends { time: string }>(rows: readonly T[], valueOf: (row: T) => unknown) =>
  rows.map(row => ({ value: valueOf(row), name: row.time }))

export const line = (
  textKey: string,
  color: string,
  data: unknown[] = [],
  more: Settings = {},
): ChartSeries => ({
  type: 'line',
  name: t(textKey),
  smooth: true,
  lineStyle: { width: 1 },
  symbol: 'circle',
  itemStyle: { color },
  data,
  ...more,
})
export const bar = (
  textKey: string,
  color: string,
  data: unknown[] = [],
  borderRadius: number | number[] = 0,
  more: Settings = {},
): ChartSeries => ({
  type: 'bar',
  name: t(textKey),
  barWidth: 10,
  itemStyle: { color, borderRadius },
  data,
  ...more,
})
/** Rounded corners for the lowest and the highest part of a stack. */
export const roundBelow = [0, 0, 2, 2]
export const roundAbove = [2, 2, 0, 0]

export const legendOf = (...entries: (readonly [series: ChartSeries, icon: 'line' | 'square'])[]) => ({
  data: entries.map(([{ name = '' }, icon]) => ({ name, icon })),
})

const words = ({ seriesName, value }: Point) =>
  `${escapeHtml(seriesName)}: ${escapeHtml(numberFormatData(value ?? undefined))}`
const lines = (title: string, points: string[]) => [escapeHtml(title), ...points].join('<br>')
const titleOf = (points: Point[]) => String(points[0]?.name ?? '')

export const plainTip = (points: Point[]) => lines(titleOf(points), points.map(words))

const dot = (color: string) =>
  `<span style="display:inline-block;width:10px;height:10px;margin-right:4px;border-radius:50%;background:${color}"></span>`
export const dottedTip = (points: Point[]) =>
  lines(
    titleOf(points),
    points.map(point => dot(point.color) + words(point)),
  )

/** A tooltip that starts with the month's number. */
export const monthTip =
  (suffix = '') =>
  (points: Point[]) =>
    lines(
      titleOf(points).replace(/^0/, '') + suffix,
      points.map(point => words({ ...point, value: point.value ?? 0 })),
    )
