import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

export interface LiveRoomsState {
  /** Whether the member is about to broadcast the next live class from the phone. */
  needMobilePublish: boolean
  /** The live class that the home module's `genseeUid` and `isLecturer` belong to. */
  enteredLiveId: string
}

/** Opens live classes, and sends the requests of their pages. External libraries also call these names. */
const liveRooms = defineModule({
  state: (): LiveRoomsState => ({ needMobilePublish: false, enteredLiveId: '' }),
  mutations: {
    SET_NEED_MOBILE_PUBLISH: (state, isNeeded: boolean) => void (state.needMobilePublish = isNeeded),
    LIVE_ENTERED: (state, liveId: string) => void (state.enteredLiveId = liveId),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'goGenseeInspect',
      'goVhallInspect',
      'goBackPageLogger',
      'getGenseeDetailDatas',
      'getDemandDatas',
      'getStudentBusiness',
      'getGenseeLoadTop',
      'joinGensee',
      'liveRtcInfo',
      'secretKeyCheck',
      'establishGensee',
      'editGensessById',
      'attendeeJoinUrl',
      'getGenseeJoinUrl',
      'getGenseeJoinId',
      'submitSub',
      'submitCancelSub',
      'saveCollect',
      'delCollect',
      'getScore',
      'submitScore',
      'minGanCi',
    ],
  ),
})
export default liveRooms

declare module '../types' {
  interface RootState {
    liveRooms: LiveRoomsState
  }
  interface Mutations extends Callable<typeof liveRooms.mutations> {}
  interface Actions extends Callable<typeof liveRooms.actions> {}
}
