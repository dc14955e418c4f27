import { defineNamespacedModule, type Callable } from '../types'

export interface VhallState {
  /** The name under which the last closed live class was opened, for the page that opened it. */
  leaveLiveStatus: { name?: string; status: boolean }
}

const vhall = defineNamespacedModule('vhall', {
  state: (): VhallState => ({ leaveLiveStatus: { status: false } }),
  mutations: {
    setLeaveLiveStatus: (state, left: VhallState['leaveLiveStatus']) => void (state.leaveLiveStatus = left),
  },
})
export default vhall

declare module '../types' {
  interface RootState {
    vhall: VhallState
  }
  interface Mutations extends Callable<typeof vhall.mutations> {}
}
