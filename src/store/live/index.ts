import type { AppliedLive } from '@/api/live'
import { lazyActions } from '../lazyActions'
import { defineNamespacedModule, type Callable } from '../types'

export interface LiveState {
  /** The company's live supplier; 3 has pages of its own. */
  supplier: number
  /** How the member wants to begin a new live. */
  createLiveMode: string
  /** New lives of the member's organisation need an approval. */
  approvalStatus: boolean
  /** The live being managed. */
  currentLiveInfo: Partial<AppliedLive>
}

/** What the company decides about its lives, and the live that a member manages. */
const live = defineNamespacedModule('live', {
  state: (): LiveState => ({ supplier: 0, createLiveMode: '', approvalStatus: false, currentLiveInfo: {} }),
  mutations: {
    setSupplier: (state, supplier: number) => void (state.supplier = supplier),
    setCreateLiveMode: (state, mode: string) => void (state.createLiveMode = mode),
    setApprovalStatus: (state, isNeeded: boolean) => void (state.approvalStatus = isNeeded),
    setCurrentLiveInfo: (state, info: Partial<AppliedLive>) => void (state.currentLiveInfo = info),
  },
  actions: lazyActions(() => import('./company'), ['setSupplierVal', 'setApprovalStatusVal']),
})
export default live

declare module '../types' {
  interface RootState {
    live: LiveState
  }
  interface Mutations extends Callable<typeof live.mutations> {}
  interface Actions extends Callable<typeof live.actions> {}
}
