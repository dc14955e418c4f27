import type { FeedColumn } from '@/api/recommend'
import { t } from '@/commons/texts/i18n'

/** The kinds of tabs. What members do in one is counted under its scene. */
export interface FeedTab {
  label: string
  scene: string
  /** The only category that it shows. */
  recomType?: number
}
export const following = 1
export const recommended = 2
export const hottest = 3

export const feedTabs: Record<number, FeedTab> = {
  [following]: { label: 'lkh.client.feed.following', scene: 'follow' },
  [recommended]: { label: 'lkh.client.feed.recommended', scene: 'home' },
  [hottest]: { label: 'lkh.105003', scene: 'hot' },
  4: { label: 'lkh.105055', scene: 'course', recomType: 1 },
  5: { label: 'lkh.105075', scene: 'subject', recomType: 2 },
  6: { label: 'lkh.105059', scene: 'live', recomType: 3 },
  7: { label: 'lkh.105100', scene: 'knowledge', recomType: 4 },
  8: { label: 'lkh.1065676', scene: 'race', recomType: 5 },
  9: { label: 'lkh.105054', scene: 'exam', recomType: 6 },
  10: { label: 'lkh.105051', scene: 'survey', recomType: 7 },
  11: { label: 'lkh.105124', scene: 'train', recomType: 8 },
  12: { label: 'lkh.105138', scene: 'question', recomType: 9 },
  13: { label: 'lkh.1065688', scene: 'package', recomType: 10 },
  14: { label: 'lkh.105081', scene: 'article', recomType: 11 },
}

/** A column by its kind, in the member's language. */
export const columnName = ({ type, name }: FeedColumn) => t(feedTabs[type]?.label ?? '') || name

/** Columns that are always there. */
const always = [following, recommended, hottest]
export const isFixed = ({ type, fixed }: FeedColumn) => fixed || always.includes(type)
const allColumns = (): FeedColumn[] =>
  Object.keys(feedTabs).map(type => ({
    type: Number(type),
    name: t(feedTabs[Number(type)]!.label),
    fixed: always.includes(Number(type)),
  }))

/** What a member chose, as far as this client knows it; without a choice the columns that are always there. */
export function chosenColumns(saved: unknown): FeedColumn[] {
  const known = (Array.isArray(saved) ? (saved as FeedColumn[]) : []).filter(column => feedTabs[column?.type])
  return known.length ? known : allColumns().filter(isFixed)
}
export const otherColumns = (chosen: readonly FeedColumn[]) =>
  allColumns().filter(({ type }) => !chosen.some(column => column.type === type))
