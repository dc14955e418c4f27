import { defineModule, type Callable } from '../types'

export interface TrainState {
  /** Member ids of the open class's lecturers. */
  teacherList: string[]
  /** Member ids of its class masters. */
  banzhurenList: string[]
}

/** The training class that is open. */
const train = defineModule({
  state: (): TrainState => ({ teacherList: [], banzhurenList: [] }),
  mutations: {
    SET_CLASSTEACHER_LIST: (state, memberIds: string[]) => void (state.teacherList = memberIds),
    SET_CLASSBANZHUREN_LIST: (state, memberIds: string[]) => void (state.banzhurenList = memberIds),
  },
})
export default train

declare module '../types' {
  interface RootState {
    train: TrainState
  }
  interface Mutations extends Callable<typeof train.mutations> {}
}
