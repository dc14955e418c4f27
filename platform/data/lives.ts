import { randomBytes } from 'node:crypto'
import type { TaughtLive } from '../../src/api/lecturer'
import type { LiveBanner, LiveBusiness } from '../../src/api/live'
import { Table } from '../core/table'
import { LiveRoom } from '../live/room'
import { exams } from './exams'
import { daysBefore, demoItems, lastHalfHour, spread } from './items'
import { members } from './members'
import { courseItems } from './study/courseItems'
import { surveys } from './surveys'

/** The lives that other areas speak of too. */
export const lives = demoItems('live', [
  ['产品夜谈：我们怎样做需求取舍', '产品负责人现场答疑。'],
  ['新品发布内部首讲', '提前了解就要上市的主力产品。'],
  ['手机摄影入门直播', '用手机记录车间的一天。'],
])

/** Whose room shows a live. */
export type LiveVendor = 'own' | 'gensee' | 'vhall'

export interface StoredLive {
  id: string
  subject: string
  description: string
  coverPath: string
  vendor: LiveVendor
  startTime: number
  /** Minutes. */
  duration: number
  /** The lecturer began before the time, or ended it. */
  startedAt?: number
  endedAt?: number
  isRecorded?: boolean
  isForMembers: boolean
  isForGuests: boolean
  isDisplayed: boolean
  lecturerId: string
  /** Who set it up, and how: on the page for the platform's own room, or by an application. */
  creatorId?: string
  way?: 'created' | 'applied'
  /** An application waits for the company's answer, or was refused. */
  approval?: 'waiting' | 'refused'
  planNumber?: number
  shareScope?: number
  liveMode?: number
  lecturerDesc?: string
  cover?: string
  /** It runs on another platform, at this address. */
  url?: string
  /** 0 to 100. */
  avgScore?: number
  businesses: LiveBusiness[]
  topicIds?: string[]
  /** What watching it counts for, times 100. */
  courseHour?: number
  credit?: number
  /** Set up at that moment, by an application; it can start a few seconds later. */
  readyAt?: number
}

const minute = 60_000

/** A live begins at its time, unless its lecturer is earlier, and ends when the lecturer says so. */
export const statusOf = ({ startTime, startedAt, endedAt, approval }: StoredLive, now: number) => {
  if (endedAt) return 3
  return !approval && (startedAt ?? startTime) <= now ? 2 : 1
}

export const endOf = ({ startTime, duration, endedAt }: StoredLive) =>
  endedAt ?? startTime + duration * minute

/** As the schedules of lecturers and classes name it. Some rooms are run from a computer alone. */
export const taughtLive = (live: StoredLive, now: number): TaughtLive => ({
  id: live.id,
  subject: live.subject,
  startTime: live.startTime,
  endTime: endOf(live),
  status: statusOf(live, now),
  liveType: live.vendor === 'gensee' ? 2 : 1,
})

const links: LiveBusiness[] = (
  [
    [exams[0]!, 0],
    [surveys[0]!, 1],
    [courseItems[0]!, 3],
  ] as const
).map(([{ id, name }, businessType]) => ({
  id: `live-link-${id}`,
  name,
  genseeBusiness: { businessType, businessId: id },
}))

type Seed = [
  subject: string,
  description: string,
  /** Minutes from now, or another day and its hour. */
  start: number | [daysAgo: number, hour: number],
  more?: Partial<StoredLive>,
]

/** After the three above; lives of every state and vendor around today. */
const seeds: Seed[] = [
  [
    lives[0]!.name,
    '<p>产品负责人现场答疑：哪些需求先做，哪些暂时不做，为什么。</p><p>提前想好问题，直播里会一一回答。</p>',
    0,
    { businesses: links, topicIds: ['topic-01', 'topic-02'], courseHour: 100, credit: 50 },
  ],
  [lives[1]!.name, '提前了解就要上市的主力产品。', [1, 15], { isRecorded: true, lecturerId: 'member-12' }],
  [lives[2]!.name, '用手机记录车间的一天。', [3, 19.5]],
  ['微课：十分钟学会写会议纪要', '一张模板，三条原则，散会就能发出去。', 40],
  [
    '供应商质量沟通会',
    '和三家供应商一起看近来的质量数据。',
    -30,
    { vendor: 'gensee', lecturerId: 'member-05' },
  ],
  [
    '招聘经验分享',
    '面试官说说他们看重什么。',
    [5, 10],
    { vendor: 'gensee', isRecorded: true, lecturerId: 'member-03' },
  ],
  ['工匠讲堂：一把锉刀的三十年', '老师傅带你看懂手上功夫。', 0, { vendor: 'vhall', lecturerId: 'member-10' }],
  ['门店直播带货第一课', '从选品到开播，一次讲清。', 3 * 60, { vendor: 'vhall', lecturerId: 'member-23' }],
  ['新任主管答疑夜', '带团队的第一个月，最常遇到的问题。', [-1, 19.5]],
  ['数据小白的第一张图', '跟着做，半小时画出来。', [-2, 14], { lecturerId: 'member-06' }],
  [
    '行业论坛：制造的明天',
    '在合作伙伴的平台上直播。',
    0,
    { vendor: 'gensee', url: '/media/pages/factory.html', lecturerId: 'member-20' },
  ],
  [
    '老厂房改造记',
    '设计师带你看旧车间怎样变成展厅。',
    [-6, 15],
    { approval: 'waiting', lecturerId: 'member-12' },
  ],
  [
    '橱窗陈列的五个要点',
    '跟着店长边看边改。',
    [-8, 14],
    { vendor: 'vhall', approval: 'waiting', lecturerId: 'member-23' },
  ],
]
/** Those that wait for their approval. */
export const appliedLives = ['live-12', 'live-13']

const covers = [4, 9, 12, 14, 20, 22, 24, 26, 27, 30]

function seedLives(now: number): StoredLive[] {
  return seeds.map(([subject, description, start, more], index) => {
    const number = String(index + 1).padStart(2, '0')
    const cover = covers[index - lives.length]
    const startTime =
      typeof start === 'number' ? lastHalfHour(now + start * minute) : daysBefore(now, ...start)
    const isOver = typeof start !== 'number' && start[0] > 0
    return {
      id: `live-${number}`,
      subject,
      description,
      coverPath: lives[index]?.coverPath ?? `/media/covers/course-${String(cover).padStart(2, '0')}.webp`,
      vendor: 'own',
      startTime,
      duration: 60,
      planNumber: 500,
      isForMembers: true,
      isForGuests: true,
      isDisplayed: true,
      lecturerId: members[1]!.id,
      avgScore: spread(`live-score-${index}`, 82, 98),
      businesses: [],
      ...(isOver && { endedAt: startTime + 60 * minute }),
      ...more,
    }
  })
}

/** Replays of recorded lives, in parts as they were taken. */
export const replaysOf = (live: StoredLive) =>
  live.isRecorded && live.endedAt
    ? ['lesson', 'lesson-small'].map((film, index) => ({
        id: `${live.id}-replay-${index + 1}`,
        subject: `${live.subject}（${index + 1}）`,
        duration: 180,
        url: `/media/video/${film}/index.m3u8`,
      }))
    : []

const banners: LiveBanner[] = [
  { id: 'live-banner-1', type: 1, liveId: 'live-01', liveSupply: 1, appFilePath: '/media/adverts/05.webp' },
  { id: 'live-banner-2', type: 2, url: '/study/course/index', appFilePath: '/media/adverts/02.webp' },
]

/** The company's lives with their rooms, fresh for each platform. */
export function createLives(now: () => number) {
  const table = new Table<StoredLive>('new-live', seedLives(Date.now()))
  const rooms = new Map<string, LiveRoom>()
  /** Opens at the first visit. */
  function roomOf(live: StoredLive) {
    const room = rooms.get(live.id) ?? new LiveRoom(live.id, randomBytes(3).toString('hex'), now)
    rooms.set(live.id, room)
    return room
  }
  return {
    table,
    roomOf,
    /** The room of a join id, with or without the word in front. */
    roomById: (id: string) =>
      [...rooms.values()].find(room => room.id === id.replace(/^join_/, '')) ??
      table
        .all()
        .map(roomOf)
        .find(room => room.id === id.replace(/^join_/, '')),
    /** How many came to watch. */
    attended: (live: StoredLive) =>
      statusOf(live, now()) === 1 ? 0 : spread(live.id, 20, 400) + roomOf(live).people.size,
    bookings: new Table<{ id: string; memberId: string; liveId: string }>('live-booking'),
    banners,
    /** The company's supplier: 3 has pages of its own. */
    supplier: 1,
    needsApproval: false,
  }
}
