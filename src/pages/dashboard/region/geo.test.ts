/*
 * Checks how visitor rows are matched to provinces and cities by partial names, and what range of
 * values comes out.
 */
import { expect, test } from 'vitest'
import { getCityGeo, getProvinceGeo } from './geo'

test('provinces match by their short and their long name; those without visitors come first', () => {
  const { seriesData, minMaxData } = getProvinceGeo([
    { province: '广东', totalVisitors: 9 },
    { province: '内蒙古自治区', totalVisitors: 4 },
  ])
  // Fewest come first, so the two with visitors stand last; the others count as 0, which is the
  // minimum below.
  expect(seriesData.slice(-2).map(({ name, value }) => [name, value])).toEqual([
    ['内蒙古自治区', 4],
    ['广东省', 9],
  ])
  expect(minMaxData).toEqual({ min: 0, max: 9 })
})

test('a city lies in its own province, also where another one has its name', () => {
  const { seriesData, minMaxData } = getCityGeo([
    { province: '江苏', city: '苏州', totalVisitors: 3 },
    { province: '安徽', city: '宿州', totalVisitors: 5 },
    { province: '上海', city: '上海', totalVisitors: 8 },
    { province: '火星', city: '上海', totalVisitors: 1 },
  ])
  // The order is that of the city list, not of the rows; no province matches "火星", so its row
  // vanishes.
  expect(seriesData.map(({ name }) => name)).toEqual(['上海市', '苏州市', '宿州市'])
  expect(seriesData[0]!.value[0]).toBeCloseTo(121.5, 0)
  expect(minMaxData).toEqual({ min: 3, max: 8 })
  expect(getCityGeo([]).minMaxData).toEqual({ min: 0, max: 0 })
})
