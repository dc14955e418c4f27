import { defineModule, type Callable, type Readable } from '../types'

/** The rule on study of resources that a resource platform offers. */
export interface ResourceStudyConfig {
  courseShowRule?: unknown
  [field: string]: unknown
}

export interface ActivityHomeState {
  /** Off when the company's live classes come from its third supplier. */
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
  interface Getters extends Readable<typeof activityHome.getters> {}
}
