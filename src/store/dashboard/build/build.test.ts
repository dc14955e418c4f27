/*
 * Feeds small payloads to the builders in `figures` and `trends` and compares the numbers, labels
 * and series that come out. `asked` supplies a request with defaults, and `valuesOf` reduces a
 * series to its bare values, so neither a store nor a server is needed.
 */
import { expect, test } from 'vitest'
import type { DashWidgetRequest } from '@/api/dashboard'
import * as figures from './figures'
import * as trends from './trends'

const asked = (more: Partial<DashWidgetRequest> = {}) =>
  ({ id: '1', key: '', item: {}, ...more }) as DashWidgetRequest
/**
 * Points may be plain values or objects with a `value`. A point that is null stays null.
 */
const valuesOf = (series: { data: unknown[] }) =>
  series.data.map(point => (point as { value?: unknown } | null)?.value ?? point)

test.each([
  [9_999_999, 9_999_999],
  [10_000_000, { figure: '1000.00', unit: '万+' }],
  [12_345_678, { figure: '1234.56', unit: '万+' }],
  [100_000_000, { figure: '1.00', unit: '亿+' }],
  [123_456_789, { figure: '1.23', unit: '亿+' }],
])('a total of %i is shown as %o', (total, shown) =>
  expect(figures.shortTotal({ total }).total).toEqual(shown),
)

test('lives are counted, measured in hours, or both', () => {
  // The same 90 is a count in mode 1 and minutes in mode 2, where it becomes 1.50 hours.
  const rows = [{ time: '05', genseeNum: 90 }]
  const counted = trends.genseeCase(rows, asked({ type: 1 }))
  expect([valuesOf(counted.series[0]!), valuesOf(counted.series[1]!)]).toEqual([[90], []])
  const measured = trends.genseeCase(rows, asked({ type: 2 }))
  expect([valuesOf(measured.series[0]!), valuesOf(measured.series[1]!)]).toEqual([[], ['1.50']])
  const total = [{ time: '05', total: 90 }]
  const both = trends.genseeCase({ genseeNum: total, genseeTime: total }, asked({ type: 3 }))
  expect([valuesOf(both.series[0]!), valuesOf(both.series[1]!)]).toEqual([[90], ['1.50']])
  expect(both.legend?.data).toHaveLength(2)
  // An unknown mode and a null payload still give a chart, with an empty legend.
  expect(trends.genseeCase(null, asked({ type: 4 })).legend?.data).toEqual([])
})

test('a full pass rate needs no decimals', () => {
  // Rates are percentages times 100: 10,000 gives the number 100, and 8,750 the text "87.50".
  const rows = [10_000, 8750].map(examPassRate => ({ time: '01', examMember: 3, examPassRate }))
  expect(valuesOf(trends.examCase(rows).series[1]!)).toEqual([100, '87.50'])
})

test('only what was chosen is drawn, in the order of the choice', () => {
  const total = [{ date: '07', totalMemberNum: 4, appVisitors: 2 }]
  const usual = trends.loginTrend({ total }, asked())
  // Without a choice only the first column has points. The other four series stay, but empty.
  expect(usual.series.map(({ data }) => data.length)).toEqual([1, 0, 0, 0, 0])
  expect(usual.legend?.data).toHaveLength(1)
  // Seven codes are selected by default, but the table has no entry for 4, so six labels remain.
  expect(trends.loginWay({}, asked()).xData).toHaveLength(6)
  // The empty value is not selected and 9 is not in the table, which leaves 4. Its field is
  // missing in the payload and counts as 0.
  const terminal = { 'terminal-1': '', 'terminal-2': 4, 'terminal-3': 9 }
  expect(figures.loginTerminal({}, asked({ extraParam: { terminal } }))).toEqual([{ IOS: 0 }])
})

test('a tooltip names the month without its zero, and takes no markup from the platform', () => {
  const point = { name: '07', seriesName: '<b>', value: null, color: '' }
  const tip = trends.loginTrend({ total: [] }, asked()).formatter!
  expect(tip([point])).toBe('7<br>&lt;b&gt;: 0')
  expect(tip([{ ...point, name: '10' }])).toMatch(/^10</)
})

test('rankings keep 20 rows under the names that each service has', () => {
  const rows = figures.dashRank(Array(35).fill({ memberName: '林', totalVisitors: 3 }))
  expect(rows).toHaveLength(20)
  expect(rows[0]).toMatchObject({ name: '林', total: 3 })
})

test('distributions lose what sorts their names, and rates get their sign', () => {
  // The prefixes go, and the first entry moves to the end: x, y, c becomes y, c, x.
  expect(figures.dashColumnLearn({ 'a-x': 1, 'b-y': 2, c: 3 })).toEqual([{ y: 2 }, { c: 3 }, { x: 1 }])
  expect(figures.dashLineCourse([{ a: 10_000 }], asked({ type: 1 }))).toEqual([{ a: '100.00%' }])
  // 150 seconds are cut to 2 full minutes.
  expect(figures.gensee({ averageTime: 150 }).at(-1)!.value).toBe(2)
  expect(figures.gensee(null)[0]!.value).toBe('')
})
