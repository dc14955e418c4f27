import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

export interface LiveRoomsState {
  /** The member is about to give the next live from the phone. */
  needMobilePublish: boolean
  /** The live that `genseeUid` and `isLecturer` of the home module belong to. */
  enteredLiveId: string
}

/** Opening lives, and everything that the pages of a live ask for. Outside libraries call these names too. */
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
