import type { EChartsCoreOption } from 'echarts/core'
import { numberFormatData } from '@/commons/formats/amounts'
import { plainTip } from '@/store/dashboard/build/chart'
import type { Entry } from '@/store/dashboard/build/figures'
import { axisOption } from './axisOption'

export const boardColors = ['#0CD1E4', '#0A80E2', '#3CFF9C', '#F8C14A', '#F1795E', '#9B8CFF']

/** Labels with their counts, from a list of records with one field each. */
export const pairsOf = (entries: readonly Entry[] = []) => entries.flatMap(entry => Object.entries(entry))
export const isPercentage = (entries: readonly Entry[] = []) =>
  pairsOf(entries).some(([, value]) => String(value).endsWith('%'))

/** The same as points or bars over one axis; rates keep their sign. */
export function entriesOption(entries: readonly Entry[], series: object): EChartsCoreOption {
  const pairs = pairsOf(entries)
  const sign = isPercentage(entries) ? '%' : ''
  return axisOption({
    grid: { top: '10%' },
    legend: { show: false },
    xData: pairs.map(([label]) => label),
    boundaryGap: true,
    yFormatter: value => numberFormatData(value) + sign,
    formatter: points =>
      plainTip(points.map(point => ({ ...point, seriesName: point.name, value: `${point.value}${sign}` }))),
    series: [{ ...series, data: pairs.map(([, value]) => parseFloat(String(value))) }],
  })
}
