import type { ChartEngine } from '@/components/chart/engines'

/** Charts with the map of the country. */
export const mapCharts: ChartEngine = async () => {
  const [engine, { default: china }] = await Promise.all([
    import('@/components/chart/board'),
    import('./china.geo.json'),
  ])
  engine.registerMap('china', china as never)
  return engine
}
