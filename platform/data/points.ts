import type { ExchangeType } from '../../src/api/points'
import { errorCodes, refuse } from '../core/exchange'
import { Table } from '../core/table'
import type { Member } from './members'

/** What a finished course earns. */
export const coursePoints = 20

/** Why points changed hands: what it was for the one who gave them and for the one who got them, and its kind. */
const pointReasons = {
  question: { got: '提出问题', kind: '问吧' },
  reward: { gave: '打赏作者', got: '收到打赏', kind: '问吧' },
  subscription: { gave: '订阅专家', got: '收到订阅', kind: '问吧' },
  article: { gave: '打赏作者', got: '收到打赏', kind: '知识社区' },
  download: { gave: '下载文档', kind: '知识' },
  purchase: { gave: '积分商城兑换', kind: '积分商城' },
  draw: { gave: '参加抽奖', kind: '抽奖' },
  prize: { got: '抽奖中奖', kind: '抽奖' },
  study: { got: '完成课程', kind: '学习' },
  exchange: { gave: '积分兑换', kind: '学习' },
  before: { got: '历史积分结转', kind: '' },
} as const satisfies Record<string, { gave?: string; got?: string; kind: string }>

/** One line of the book: what changed, and what the member had then. */
export interface PointRecord {
  id: string
  memberId: string
  ruleName: string
  score: number
  availableScore: number
  typeStr: string
  businessName: string
  createTime: number
}

interface Move {
  /** Who gives them; nobody when the company does. */
  from?: Member
  /** Who gets them; nobody when the company does. */
  to?: Member
  amount: number
  why: keyof typeof pointReasons
  /** What it was about. */
  item?: string
}

/** Points that became credits (0) or class hours (1). */
interface PointExchange {
  id: string
  memberId: string
  type: ExchangeType
  units: number
  createTime: number
}

/** Something that moved points before the platform started. */
export interface EarlierMove extends Pick<Move, 'why' | 'item'> {
  score: number
  time: number
}

/** The one book of points: nothing else changes what a member has. */
export function createPointsBook(now: () => number) {
  const records = new Table<PointRecord>('points')

  function write(
    member: Member,
    score: number,
    { why, item = '' }: Pick<Move, 'why' | 'item'>,
    createTime = now(),
  ) {
    const { gave, got, kind }: { gave?: string; got?: string; kind: string } = pointReasons[why]
    member.points += score
    records.insert({
      memberId: member.id,
      ruleName: (score < 0 ? gave : got) ?? '',
      score,
      availableScore: member.points,
      typeStr: kind,
      businessName: item,
      createTime,
    })
  }

  return {
    records,
    exchanges: new Table<PointExchange>('exchange'),
    /** Fills a member's pages up to now. What they had before all that is carried over. */
    recall(member: Member, moves: readonly EarlierMove[]) {
      const inOrder = [...moves].sort((one, other) => one.time - other.time)
      const before = inOrder.reduce((rest, { score }) => rest - score, member.points)
      const began = (inOrder[0]?.time ?? now()) - 24 * 3_600_000
      member.points = 0
      write(member, before, { why: 'before' }, began)
      for (const { score, time, ...why } of inOrder) write(member, score, why, time)
    },
    /** Takes points from one account, gives them to another, and notes why. */
    movePoints(move: Move) {
      const { from, to, amount } = move
      if (!amount) return
      if (from && from.points < amount) refuse(errorCodes.tooFewPoints, 'Too few points')
      if (from) write(from, -amount, move)
      if (to) write(to, amount, move)
    },
  }
}
