import { lazyActions } from '../lazyActions'
import { defineModule, type Callable, type Readable } from '../types'

/** The company's rule for studying resources of a resource platform. */
export interface ResourceStudyConfig {
  courseShowRule?: unknown
  [field: string]: unknown
}

export interface ActivityHomeState {
  /** False if the company uses the third supplier for its live classes. */
  liveSwitch: boolean
  sResourceStudyConfig: ResourceStudyConfig
}

const activityHome = defineModule({
  state: (): ActivityHomeState => ({ liveSwitch: true, sResourceStudyConfig: {} }),
  mutations: {
    SET_LIVE_SWITCH: (state, flag: boolean) => void (state.liveSwitch = flag),
    SET_RESOURCE_STUDY_CONFIG: (state, config: ResourceStudyConfig) =>
      void (state.sResourceStudyConfig = config),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'getActivityBannerAction',
      'getInProcessingDataList',
      'getComeUpDataList',
      'getCompleteDataList',
      'getClassDataListAction',
      'getCourseClassListAction',
      'gotoEexternalActivity',
      'getExternalActivityIds',
      'replaceUserTokenFromRAS',
    ],
  ),
  getters: {
    gettersResourceStudyConfig: state => state.sResourceStudyConfig,
  },
})
export default activityHome

declare module '../types' {
  interface RootState {
    activityHome: ActivityHomeState
  }
  interface Mutations extends Callable<typeof activityHome.mutations> {}
  interface Actions extends Callable<typeof activityHome.actions> {}
  interface Getters extends Readable<typeof activityHome.getters> {}
}
