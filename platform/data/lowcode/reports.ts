import type { RuntimeFile } from '../../../src/api/runtime'

/** A hazard that somebody has reported. Files and people stand in it by their ids. */
export interface HazardReport {
  id: string
  memberId: string
  /** Counted by the platform. One that is sent again is still the same report. */
  number: string
  place: string
  photos: string
  files: string
  equipment: string
  /** Who sees to it. */
  personId: string
  departments: string
  text: string
  html: string
  time: number
}

/** Ids that a double cannot hold. */
export const firstReportId = 1_862_000_000_000_200_001n

export const equipment = [
  ['护栏', '总装车间二层', 'HL-2'],
  ['叉车', '成品库', 'CC-7'],
  ['行车', '总装车间南跨', 'XC-1'],
  ['配电柜', '动力站', 'PD-4'],
  ['空压机', '动力站', 'KY-3'],
  ['灭火器', '办公楼一层', 'MH-12'],
  ['洗眼器', '实验室', 'XY-2'],
  ['卷帘门', '成品库西门', 'JL-5'],
].map(([name, place, code], index) => ({
  id: String(1_862_000_000_000_300_001n + BigInt(index)),
  name: name!,
  place: place!,
  code: code!,
}))

/** Photos of the report that lies ready. */
export const reportPhotos: readonly RuntimeFile[] = Array.from({ length: 10 }, (_, index) => ({
  id: `report-photo${index + 1}`,
  filename: `现场 ${index + 1}.webp`,
  path: `/media/covers/course-${String(index + 1).padStart(2, '0')}.webp`,
  extention: 'webp',
  contentType: 'image/webp',
}))
