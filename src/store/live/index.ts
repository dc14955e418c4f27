import type { AppliedLive } from '@/api/live'
import { lazyActions } from '../lazyActions'
import { defineNamespacedModule, type Callable } from '../types'

export interface LiveState {
  /** The company's supplier of live classes; 3 has its own pages. */
  supplier: number
  /** How the member wants to create a new live class. */
  createLiveMode: string
  /** Whether new live classes in the member's organisation need an approval. */
  approvalStatus: boolean
  /** The live class that is being managed. */
  currentLiveInfo: Partial<AppliedLive>
}

/** The company's settings for live classes, and the one that a member manages. */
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
