import cities from './cities.json'
import { provinces } from './provinces'

/** Who signed in from where. Names may be the short ones, such as "广东". */
export interface RegionRow {
  province?: string
  city?: string
  totalVisitors: number
}

interface MinMax {
  min: number
  max: number
}
const rangeOf = (values: number[]): MinMax =>
  values.length ? { min: Math.min(...values), max: Math.max(...values) } : { min: 0, max: 0 }

/** Every province with its visitors, the fewest first. */
export function getProvinceGeo(rows: readonly RegionRow[]) {
  const seriesData = provinces
    .map(({ name, mapName, nameKey }) => {
      const row = rows.filter(({ province }) => province && name.includes(province)).at(-1)
      return { name, mapName, nameKey, value: row?.totalVisitors ?? 0 }
    })
    .sort((one, other) => one.value - other.value)
  return { seriesData, minMaxData: rangeOf(seriesData.map(({ value }) => value)) }
}

/** The cities with visitors, each where it lies in its own province. */
export function getCityGeo(rows: readonly RegionRow[]) {
  const seriesData = cities.flatMap(province =>
    rows
      .filter(row => row.province && row.city && province.name.includes(row.province))
      .flatMap(row =>
        province.children
          .filter(({ name }) => name.includes(row.city!))
          .map(({ name, log, lat }) => ({
            name,
            value: [log, lat, row.totalVisitors] as [number, number, number],
          })),
      ),
  )
  return { seriesData, minMaxData: rangeOf(seriesData.map(({ value }) => value[2])) }
}
