import { onBeforeMount, toRef } from 'vue'
import { memberId } from '@/commons/member/signedIn'
import { useStore } from '../useStore'

/** What the member is besides, such as a lecturer. Whichever page wants to know first has it asked. */
export function useIdentity() {
  const { state, dispatch } = useStore()
  onBeforeMount(() => {
    const isKnown = Object.keys(state.system.identity).length > 0
    if (memberId() && !isKnown) void dispatch('system/getIdentity', memberId())
  })
  return toRef(() => state.system.identity)
}
