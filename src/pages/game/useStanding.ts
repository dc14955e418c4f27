/*
 * Reads the member and the levels, and derives the standing from the experience.
 */
import { reactive } from 'vue'
import type { GameMember } from '@/api/game'
import { sideAnswer } from '@/commons/utils/calls'
import { useRecord } from '@/components/record/useRecord'
import { loadLevels, standingAt, type LevelStanding } from '@/store/game/levels'
import { useStore } from '@/store/useStore'

/** The member's figures in the game. */
export function useStanding() {
  const store = useStore()
  return useRecord<{ member: GameMember; standing: LevelStanding }>(async () => {
    // Started without waiting, so that it runs alongside the request for the member.
    const levels = loadLevels(store)
    const member = await store.dispatch('gameMemberInfo')
    // Reactive, because the standing worked out without levels is replaced once they are found.
    const shown = reactive({ member, standing: standingAt([], member.experience) })
    await sideAnswer(levels, found => (shown.standing = standingAt(found, member.experience)))
    return shown
  })
}
