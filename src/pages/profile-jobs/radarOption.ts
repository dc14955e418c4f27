import type { EChartsCoreOption } from 'echarts/core'
import { t } from '@/commons/texts/i18n'

const styleOf = (name: string) => getComputedStyle(document.documentElement).getPropertyValue(name).trim()

/** Long names would run into each other: the axes cut them, the cards below show them whole. */
const axisName = (name: string) => (name.length > 5 ? `${name.slice(0, 5)}...` : name)

/** One area over an axis for each ability, from 0 to 100. */
export function radarOption(axes: readonly { name: string; score: number }[]): EChartsCoreOption {
  const accent = styleOf('--accent')
  const name = t('lkh.client.growth.abilities')
  return {
    tooltip: { trigger: 'item', confine: true },
    radar: {
      indicator: axes.map(axis => ({ name: axis.name, max: 100 })),
      radius: ['5%', '60%'],
      center: ['50%', '50%'],
      splitNumber: 6,
      splitLine: { show: false },
      // In turn from the middle: the outermost of the six stands out from the card.
      splitArea: { areaStyle: { color: [styleOf('--surface'), styleOf('--ground')] } },
      axisLine: { show: false },
      axisNameGap: 0,
      axisName: { color: styleOf('--text-soft'), formatter: axisName },
    },
    series: [
      {
        name,
        type: 'radar',
        symbol: 'none',
        lineStyle: { width: 1, color: accent },
        areaStyle: {
          color: {
            type: 'linear',
            x: 0,
            y: 0,
            x2: 0,
            y2: 1,
            colorStops: [
              { offset: 0, color: accent },
              { offset: 1, color: styleOf('--accent-soft') },
            ],
          },
        },
        data: [{ name, value: axes.map(({ score }) => Math.round(score)) }],
      },
    ],
  }
}
