/*
 * Turns a board's chart description into ECharts options: defaults come first and the description
 * is spread over them, so whatever it sets wins. The spreads are shallow, so a nested object that
 * it gives replaces the default one whole.
 */
import type { EChartsCoreOption } from 'echarts/core'
import { faint, type DashChartData } from '@/store/dashboard/build/chart'

/** How the legend marks a series. */
const icons = { line: 'path://M0 4h12v3H0z', square: 'rect' }
/**
 * Six characters stay whole; a label of seven becomes its first six and three dots.
 */
const cut = (label: string) => (label.length >= 7 ? `${label.slice(0, 6)}...` : label)

/** Draws the description of a chart over one axis of labels, with the usual form for whatever it leaves out. */
export function axisOption(data: DashChartData): EChartsCoreOption {
  const { legend, series, xAxisGapless, yFormatter } = data
  // A yAxis with its own axisLabel therefore also loses the yFormatter set here.
  const left = {
    type: 'value',
    splitLine: { lineStyle: { color: '#333' } },
    axisTick: { show: false },
    axisLine: { show: false },
    axisLabel: { color: faint, fontSize: 10, ...(yFormatter && { formatter: yFormatter }) },
    ...data.yAxis,
  }
  // The second value axis starts as a copy of the left one, with y2 laid over it.
  return {
    grid: { top: '20%', left: '16%', right: '7%', bottom: 28, ...data.grid },
    legend: {
      right: '5%',
      top: '3%',
      itemWidth: 10,
      itemHeight: 10,
      textStyle: { color: '#fff' },
      ...legend,
      ...(legend?.data && { data: legend.data.map(({ name, icon }) => ({ name, icon: icons[icon] })) }),
    },
    tooltip: {
      trigger: 'axis',
      axisPointer: { type: 'shadow' },
      confine: true,
      ...(data.formatter && { formatter: data.formatter }),
    },
    xAxis: {
      type: 'category',
      data: data.xData,
      boundaryGap: data.boundaryGap,
      name: data.xAxisName,
      nameTextStyle: { color: faint, padding: [26, 8, 0, 0] },
      axisTick: { show: false },
      axisLabel: {
        color: faint,
        fontSize: 10,
        rotate: data.xRotate,
        ...(xAxisGapless && { interval: 0, formatter: cut }),
      },
    },
    yAxis: [left, { ...left, ...data.y2 }],
    series,
  }
}
