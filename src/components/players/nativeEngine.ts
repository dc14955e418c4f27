import type { VideoSource } from '@/api/courseStudy'
import { fromJson } from '@/commons/device/fromJson'
import { VIDEO_CONST } from '@/commons/plugin/nativeViews'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { isIOS } from '@/commons/utils/env'
import type { MediaEngine, MediaStatus, PlayerOptions } from './types'

/** Event codes of the native player. */
const told = {
  ready: 16,
  paused: 17,
  played: 18,
  ended: 19,
  loaded: 20,
  timeUpdated: 21,
  position: 22,
  fullScreen: 23,
  back: 25,
  toSound: 32,
  answeredTip: 36,
  flush: 37,
  catalogue: 38,
} as const
const closeCatalogue = 39
/** Sent before the player is released, when the member leaves the course. */
const courseLeft = 22

/** What the phone's player is started with. */
export interface NativePlayerLoadOptions {
  routeFlag: boolean
  courseRouteFlag: boolean
  options: PlayerOptions & { userid: string; m3u8tokenUrl: string; cloudFileOpenFlag: boolean }
  sourceList: VideoSource[]
  hostUrl: string
  cdnHostUrl: string
  alivideoflag: boolean
}

export interface NativeEngineEvents {
  loaded(): void
  played(): void
  paused(): void
  ended(): void
  timeUpdated(): void
  /** The position has changed. */
  moved(seconds: number): void
  fullScreen(): void
  back(): void
  toSound(): void
  catalogue(): void
  /** The member has answered whether they are still there. */
  answered(goesOn: boolean): void
  /** The studied time has to be sent now. */
  flush(): void
}

/** Controls the phone app's native player, by numbered commands and events. */
export function createNativeEngine(events: NativeEngineEvents) {
  let status: MediaStatus = 'loading'
  let position = 0
  let duration = 0

  const become = (next: MediaStatus, tell: () => void) => () => {
    status = next
    tell()
  }
  const handlers: Record<number, (data: unknown) => void> = {
    [told.paused]: become('pause', events.paused),
    [told.played]: become('playing', events.played),
    [told.ended]: become('ended', events.ended),
    [told.loaded]() {
      // It may already be playing.
      if (status === 'loading') status = 'pause'
      events.loaded()
    },
    [told.timeUpdated]: events.timeUpdated,
    [told.position](data) {
      const [total, at] = String(data).split('&').map(Number)
      duration = total || 0
      position = at || 0
      events.moved(position)
    },
    [told.fullScreen]: events.fullScreen,
    [told.back]: events.back,
    [told.toSound]: events.toSound,
    [told.answeredTip]: data => events.answered(String(data) === '0'),
    [told.flush]: events.flush,
    [told.catalogue]: events.catalogue,
  }

  /** Topics cannot be opened until then: their page would be behind the player. */
  const isLoading = (flag: boolean) => rootVm.$store.commit('SET_LOCAL_VIDEO_PLAYER_LOADING_STATE', flag)

  function hear(text: unknown) {
    isLoading(false)
    const { code, data } = fromJson<{ code?: number; data?: unknown }>(String(text ?? ''), {})
    handlers[Number(code)]?.(data)
  }

  function task(code: number, ...args: unknown[]) {
    const params = [...args, code]
    if (isIOS) startPlugin('iosVideoBusiness', { iosParams: params, iosSuc: hear })
    else startPlugin('androidVideoBusiness', { androidParams: params, androidSuc: hear })
  }
  const seek = (seconds: number) => task(VIDEO_CONST.SEEK_TO_CODE, String(seconds))

  return {
    duration: () => duration,
    currentTime(seconds?: number) {
      if (seconds) seek(seconds)
      return position
    },
    seek,
    play: () => task(VIDEO_CONST.PLAY_CODE),
    pause: () => task(VIDEO_CONST.PAUSE_CODE),
    getStatus: () => status,
    updateCompletedProgress: (intervals: string) => task(VIDEO_CONST.COMPLETED_PROGRESS_CODE, intervals),
    courseTimeTip: () => task(VIDEO_CONST.COURSE_TIME_TIP),
    closeCourseCatalog: () => task(closeCatalogue),

    load(options: NativePlayerLoadOptions) {
      isLoading(true)
      task(VIDEO_CONST.LOAD_CODE, JSON.stringify(options))
    },
    /** Called when the page is hidden or shown again. */
    show: (isShown: boolean) => task(isShown ? VIDEO_CONST.VIDEO_ACTIVE : VIDEO_CONST.VIDEO_DEACTIVE),
    release(leavesCourse: boolean) {
      isLoading(false)
      if (leavesCourse) task(courseLeft)
      task(VIDEO_CONST.RELEASE)
    },
  } satisfies MediaEngine & Record<string, unknown>
}
