import type { FeedColumn } from '../../src/api/recommend'
import { Table } from '../core/table'

/** What each member wants of the feed, and what they did not want to see. */
export const createFeed = () => ({
  columns: new Map<string, FeedColumn[]>(),
  topics: new Map<string, string[]>([
    ['member-01', ['topic-01', 'topic-06', 'topic-08']],
    ['member-02', ['topic-04', 'topic-11']],
  ]),
  dropped: new Table<{ id: string; memberId: string; itemid: string }>('dropped'),
})

/** The columns of a member who has not chosen any. */
export const usualColumns: FeedColumn[] = [
  { type: 1, name: '关注', fixed: true },
  { type: 2, name: '推荐', fixed: true },
  { type: 3, name: '热榜', fixed: true },
  { type: 4, name: '课程' },
  { type: 6, name: '直播' },
  { type: 7, name: '知识' },
]
