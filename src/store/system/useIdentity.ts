import { onBeforeMount, toRef } from 'vue'
import { memberId } from '@/commons/member/signedIn'
import { useStore } from '../useStore'

/** The member's roles, such as lecturer. They are loaded by the first page that needs them. */
export function useIdentity() {
  const { state, dispatch } = useStore()
  onBeforeMount(() => {
    const isKnown = Object.keys(state.system.identity).length > 0
    if (memberId() && !isKnown) void dispatch('system/getIdentity', memberId())
  })
  return toRef(() => state.system.identity)
}
