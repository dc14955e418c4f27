/*
 * Turns a table of offsets in milliseconds into activity rows placed around the moment that the
 * caller passes as `began`, and lists banners that name their targets by id.
 */
import type { ActivityBanner, ActivityRow } from '../../src/api/activity'

const hour = 3600_000
const day = 24 * hour

/** Activities on other platforms; times are counted from the start of the platform. */
const outside: [name: string, page: string, startsIn: number, endsIn: number][] = [
  ['线上展厅：未来工厂', 'factory', -2 * day, 12 * day],
  ['劳保用品知识展', 'protection', 2 * day, 6 * day],
  ['上一次云参观', 'factory', -200 * day, -190 * day],
]

/**
 * Seen at `began` itself, the first row is running, the second starts in two days and the third
 * ended 190 days ago. Covers run from course-20 to course-22, so a fourth row needs
 * course-23.webp.
 */
export const outsideActivities = (began: number): ActivityRow[] =>
  outside.map(([name, page, startsIn, endsIn], index) => ({
    id: `outside-${index + 1}`,
    name,
    coverPath: `/media/covers/course-${20 + index}.webp`,
    url: `/media/pages/${page}.html`,
    startTime: began + startsIn,
    endTime: began + endsIn,
  }))

export const activityBanners: ActivityBanner[] = [
  { id: 'activity-banner-1', type: 3, targetId: 'exam-01', picturePath: '/media/adverts/01.webp' },
  { id: 'activity-banner-2', type: 4, targetId: 'survey-02', picturePath: '/media/adverts/11.webp' },
  { id: 'activity-banner-3', type: 12, targetId: 'class-01', picturePath: '/media/adverts/03.webp' },
]
