import { errorCodes, refuse } from '../core/exchange'
import type { Member } from './members'

/** Takes points from a member's one account, and gives them to another's where there is one. */
export function movePoints(from: Member, amount: number, to?: Member) {
  if (from.points < amount) refuse(errorCodes.tooFewPoints, 'Too few points')
  from.points -= amount
  if (to) to.points += amount
}
