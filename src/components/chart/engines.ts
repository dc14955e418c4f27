import type { init } from 'echarts/core'

/** Charts are heavy: each page loads the kinds that it draws. */
export type ChartEngine = () => Promise<{ init: typeof init }>

export const barCharts: ChartEngine = () => import('./bars')
/** Bars, lines, pies, points and maps, with legends and tooltips. */
export const boardCharts: ChartEngine = () => import('./board')
/** Nodes and the links between them. */
export const graphCharts: ChartEngine = () => import('./graphs')
/** Abilities around a centre. */
export const radarCharts: ChartEngine = () => import('./radar')
