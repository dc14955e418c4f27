import type { GameLevelRule } from '@/api/game'
import { ruleValue } from '../rules'
import type { AppStore } from '../types'

const byExperience = (one: GameLevelRule, other: GameLevelRule) => Number(one.exp) - Number(other.exp)

/** The company's levels, the lowest first; empty if they cannot be loaded. */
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
  /** Missing below the lowest level. */
  current?: GameLevelRule
  /** Missing at the highest level. */
  next?: GameLevelRule
  experience: number
  /** The experience for the next level; at the highest one, the current experience. */
  goal: number
}

/** The level for some experience, and the next one. */
export function standingAt(levels: readonly GameLevelRule[], experience = 0): LevelStanding {
  const reached = levels.filter(({ exp }) => Number(exp) <= experience).length
  const next = levels[reached]
  return { current: levels[reached - 1], next, experience, goal: next ? Number(next.exp) : experience }
}
