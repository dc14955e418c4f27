import type { MatchStatus } from '@/api/match'

/** How competitions and their stages stand, with the colour of the mark. */
export const matchStates: Record<MatchStatus, { text: string; tone: string }> = {
  1: { text: 'lkh.105058', tone: 'warning' },
  2: { text: 'lkh.105061', tone: 'success' },
  3: { text: 'lkh.105074', tone: 'quiet' },
}
