import type { GameLevelRule } from '@/api/game'
import { ruleValue } from '../rules'
import type { AppStore } from '../types'

const byExperience = (one: GameLevelRule, other: GameLevelRule) => Number(one.exp) - Number(other.exp)

/** The company's levels, the lowest first; none where they cannot be read. */
export async function loadLevels({ dispatch }: Pick<AppStore, 'dispatch'>): Promise<GameLevelRule[]> {
  try {
    const rule = await dispatch('getRule', { key: 'GAME_LEVEL_SETTINGS' })
    return ruleValue<GameLevelRule[]>(rule, []).sort(byExperience)
  } catch (error) {
    console.log('game levels:', error)
    return []
  }
}

export interface LevelStanding {
  /** None below the lowest level. */
  current?: GameLevelRule
  /** None at the top. */
  next?: GameLevelRule
  experience: number
  /** What the next level takes; at the top, what there is. */
  goal: number
}

/** Which level an experience makes, and what the next one takes. */
export function standingAt(levels: readonly GameLevelRule[], experience = 0): LevelStanding {
  const reached = levels.filter(({ exp }) => Number(exp) <= experience).length
  const next = levels[reached]
  return { current: levels[reached - 1], next, experience, goal: next ? Number(next.exp) : experience }
}
