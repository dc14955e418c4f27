import { trainingAPI } from '@/api/training'
import { request } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

export interface TrainState {
  /** The member's classes, and whether there are more. */
  classList: object[]
  classListMorm: boolean
  classQuotaList: object[]
  classQuotaListMorm: boolean
  /** Member ids of the open class's lecturers. */
  teacherList: string[]
  /** Member ids of its class teachers. */
  banzhurenList: string[]
  pageNotFound: boolean
}

/** Lists of training classes, and the teachers of the open one. */
const train = defineModule({
  state: (): TrainState => ({
    classList: [],
    classListMorm: false,
    classQuotaList: [],
    classQuotaListMorm: false,
    teacherList: [],
    banzhurenList: [],
    pageNotFound: false,
  }),
  mutations: {
    SET_CLASSTEACHER_LIST: (state, memberIds: string[]) => void (state.teacherList = memberIds),
    SET_CLASSBANZHUREN_LIST: (state, memberIds: string[]) => void (state.banzhurenList = memberIds),

    // The following mutations are only used by code outside the client.
    SET_MY_CLASS_LIST: (state, classes: object[]) => void (state.classList = classes),
    SET_MY_CLASS_LIST_MORE: (state, hasMore: boolean) => void (state.classListMorm = hasMore),
    SET_MY_CLASS_QUOTA_LIST: (state, classes: object[]) => void (state.classQuotaList = classes),
    SET_MY_CLASS_QUOTA_LIST_MORE: (state, hasMore: boolean) => void (state.classQuotaListMorm = hasMore),
    SET_PAGE_NOTFOUND: (state, isMissing: boolean) => void (state.pageNotFound = isMissing),
  },
  actions: {
    /** Both get their query as text, such as "?classId=7". */
    async getTeacherList({ commit }, query: string): Promise<void> {
      commit('SET_CLASSTEACHER_LIST', (await request<string[]>(trainingAPI.teachList + query)).body)
    },
    async getBanzhurenList({ commit }, query: string): Promise<void> {
      commit('SET_CLASSBANZHUREN_LIST', (await request<string[]>(trainingAPI.isBanzhuren + query)).body)
    },
  },
})
export default train

declare module '../types' {
  interface RootState {
    train: TrainState
  }
  interface Mutations extends Callable<typeof train.mutations> {}
  interface Actions extends Callable<typeof train.actions> {}
}
