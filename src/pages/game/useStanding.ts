import type { GameMember } from '@/api/game'
import { useRecord } from '@/components/record/useRecord'
import { loadLevels, standingAt, type LevelStanding } from '@/store/game/levels'
import { useStore } from '@/store/useStore'

/** The member's figures in the game. */
export function useStanding() {
  const store = useStore()
  return useRecord<{ member: GameMember; standing: LevelStanding }>(async () => {
    const [levels, member] = await Promise.all([loadLevels(store), store.dispatch('gameMemberInfo')])
    return { member, standing: standingAt(levels, member.experience) }
  })
}
