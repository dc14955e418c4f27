import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** The live service. The phone's own live rooms get several of these paths handed over. */
export const liveAPI = service({
  // Opening a live.
  genseeCreateDetail: 'live/gensee/create-detail/:id' as Path<
    { genseeStatus?: number; liveType?: number } | ''
  >,
  access: 'live/gensee/access' as Path<never, LiveAccess>,
  genseeDetail: 'live/gensee/detail/:id' as Path<Gensee>,
  genseeEnter: 'live/gensee/enter',
  genseeRecords: 'live/gensee/play-records' as Path<never, void>,
  replays: 'live/gensee/replays' as Path<Page<LiveReplay>>,
  related: 'live/gensee/related/:id' as Path<Gensee[]>,
  studentBusiness: 'live/gensee/businesses/:id' as Path<LiveBusiness[]>,
  subStatus: 'live/gensee/subscription/:id' as Path<{ subStatus: number }>,
  sub: 'live/new/front/sub' as Path<never, { subStatus: 0 | 1 }>,
  cancelSub: 'live/new/front/cancel-sub' as Path<never, { subStatus: 0 | 1 }>,
  attendeeJoinUrl: 'live/gensee/attendee-join-url' as Path<AttendeeJoin>,

  // The platform's own room.
  joinGensee: 'live/room/join' as Path<never, RoomParams>,
  liveRtcInfo: 'live/room/info' as Path<LiveRoomInfo>,
  secretKeyCheck: 'live/room/key-check' as Path<never, { uid?: string }>,
  userList: 'live/room/people' as Path<RoomMember[]>,
  askQuestion: 'live/room/question' as Path<never, void>,
  questions: 'live/room/questions' as Path<{ questions: RoomQuestion[]; signIn?: RoomSignIn }>,
  signIn: 'live/room/sign-in' as Path<never, void>,
  quitLive: 'live/room/quit',
  transPower: 'live/room/trans-power',
  banMember: 'live/room/ban-member',
  totalBan: 'live/room/total-ban',
  liveStatus: 'live/room/status',
  putMobile: 'live/room/publish-mobile',
  sizeUrl: 'live/room/size',
  pushDuration: 'live/room/push-duration',
  judgeLecture: 'live/room/is-lecturer',

  // The second supplier.
  vhallDetail: 'live/vhall/detail/:id' as Path<VhallLive>,
  vhallJoin: 'live/vhall/join/:id' as Path<VhallJoin>,

  // Finding lives.
  list: 'live/gensee/front/list' as Path<Page<LiveItem>>,
  banner: 'live/banner/front' as Path<LiveBanner[]>,
  hotLives: 'live/front/hot' as Path<Page<HotLive>>,
  review: 'live/front/review' as Path<Page<ReplayedLive>>,
  schedule: 'live/resource-pool/get-live-schedule' as Path<ScheduledLive[]>,
  supplier: 'live/supplier/:id' as Path<{ liveSupply: number }>,

  // Giving lives.
  establishGensee: 'live/gensee/establish' as Path<never, { id: string }>,
  editGensee: 'live/gensee/edit' as Path<never, { id: string }>,
  applyForLive: 'live/apply' as Path<never, { id: string }>,
  applied: 'live/apply/ready/:id' as Path<{ isSuccess: boolean }>,
  ownLives: 'live/manage/list' as Path<Page<OwnLive>>,
  ownLive: 'live/manage/detail/:id' as Path<AppliedLive>,
  cancelLive: 'live/manage/cancel' as Path<never, void>,
})

/** Links of lives outside the client, below the site's share address. */
export const liveShareAPI = {
  shareGenseeDetailUrl: '#/liveDetail?',
  shareLiveDetailUrl: '#/liveDetail?',
} as const

/** The room socket's path on the site, beside the services. */
export const liveSocketPath = '/ws/live/socket.io'

export const liveStatus = { waiting: 1, onAir: 2, over: 3 } as const

/** How a room of the platform itself stands. */
export const roomStatus = { onAir: 3, paused: 4, over: 5 } as const

/** The company's live supplier that has pages of its own. */
export const vhallSupplier = 3

/** A live, as the live services answer it. */
export interface Gensee extends Ours<{ lecturers: { lecturerId: string; lecturerName: string }[] }> {
  id: string
  /** Its room on the platform. */
  webCastId?: string
  subject: string
  /** HTML. */
  genseeDesc?: string
  coverPath?: string
  status: number
  startTime: number
  endTime?: number
  /** Minutes. */
  estimateDuration?: number
  /** 1: it was recorded. */
  isRecord?: number
  businessTopics?: { topicId: string }[]
  businesses?: LiveBusiness[]
  /** Times 100, as the credits are. */
  courseHour?: number
  credit?: number
  /** 0 to 100. */
  avgScore?: number
  csOldGensee?: number
  /** A live on another platform, by its address. */
  url?: string
  viewPerson?: number
  viewPersonExternal?: number
  isDisplaySystem?: number
}

/** What a live leads to: 0 an exam, 1 a survey, 2 a course survey, 3 a course. */
export interface LiveBusiness {
  id: string
  name: string
  finishStatus?: number
  genseeBusiness: { businessType: number; businessId: string }
}

export interface LiveReplay extends Ours<{
  /** Seconds. */
  duration: number
}> {
  id: string
  subject: string
  url: string
}

/** How the member may watch a live. */
export interface LiveAccess {
  /** Who the member is inside the room. */
  uid: string
  isLecturer: boolean
  /** 0 or nothing: the vendor's pages; 2: the platform's own room; others cannot be watched here. */
  supplyType?: number
  playTerminal?: number
}

/** The public record of a room. */
export interface LiveRoomInfo {
  subject: string
  status: number
  preStartTime: number
}

/** What somebody gets who joins a room of the platform. */
export interface RoomParams {
  hlsPlayUrl: string
  rongcloudToken: string
  chatroomId: string
  liveId: string
  userId: string
  userBanned: 0 | 1
  bannedTalk: 0 | 1
  status: number
  isOpenCamera: 0 | 1
  /** The whiteboard. */
  uuid?: string
  whiteToken?: string
}

export interface RoomMember {
  userId: string
  nickname: string
}

/** A question to the lecturer, with the answer once there is one. */
export interface RoomQuestion {
  id: string
  userId: string
  nickname: string
  time: number
  content: string
  answer?: { name: string; content: string; time: number }
}

export interface RoomSignIn {
  id: string
  title: string
  /** Seconds that are left. */
  time: number
}

/** A row of the list of lives. */
export interface LiveItem {
  id: string
  subject: string
  coverPath?: string
  startTime: number
  estimateDuration: number
  status: number
  /** 0: an ended live without replays. */
  courseNumber: number
}

/** A live that many watch. */
export interface HotLive {
  id: string
  subject: string
  status: number
  attendNumber?: number
}

/** A live that can be seen again. */
export interface ReplayedLive {
  id: string
  subject: string
  coverPath?: string
  attendNumber?: number
}

export interface LiveBanner {
  id: string
  /** 1: it shows a live. */
  type: number
  liveId?: string
  liveSupply?: number
  url?: string
  appFilePath: string
}

/** A live of one day. */
export interface ScheduledLive {
  id: string
  subject: string
  status: number
  startTime: number
  attendNumber?: number
  /** 1: can be booked. */
  liveType: number
  /** The member gives it. */
  lecturer?: boolean
  subStatus: 0 | 1
}

/** What a new live of the platform's own room is made from. Lists travel as JSON text. */
export interface LiveCreateForm {
  id?: string
  subject: string
  coverPath: string
  startTime: string
  estimateDuration: number | string
  genseeDesc: string
  viewPerson: 0 | 1
  viewPersonExternal: 0 | 1
  isDisplaySystem: 0 | 1
  organizationId?: string
  audienceItems?: string
  lecturers?: string
  releaseUserId?: string
  releaseOrgId?: string
}

/** The application for a live. */
export interface LiveApplication {
  id?: string
  cover?: string
  coverPath?: string
  subject?: string
  lecturerDesc?: string
  desc?: string
  /** Epoch milliseconds. */
  startTime?: number
  /** Minutes. */
  estimateDuration?: number
  planNumber?: number
  /** Places in their lists of choices, from 1. */
  shareScope?: number
  liveMode?: number
}

/** A live that the member gives or assists, in the list of them. */
export interface OwnLive {
  id: string
  subject: string
  status: number
  startTime: number
  planNumber?: number
  attendNumber?: number
  lecturerNames: string
  /** 0 approved, 1 waits for the approval, 2 refused. */
  actionType: number
  meCreate: boolean
  liveIsAssistant: boolean
  /** 2: made on the page for the platform's own room. */
  liveType: number
}

/** The same as it was applied for, to be changed or shared. */
export interface AppliedLive extends Omit<LiveApplication, 'desc' | 'liveMode'> {
  id: string
  subject: string
  startTime: number
  genseeDesc?: string
  vhallExtendInfo?: { desc?: string; liveMode?: number }
}

/** A live of the second supplier. */
export interface VhallLive extends Ours<{
  lecturers: { lecturerId: string; lecturerName: string }[]
  isLecturer: boolean
  /** Questions can be asked. */
  hasQuestions: boolean
  /** A recording of an ended one. */
  replayUrl: string
  /** Why it cannot be entered: 1 closed, 2 full, 3 for assistants. */
  errorStatus: number
}> {
  id: string
  subject: string
  status: number
  coverUrl?: string
  cover?: string
  desc?: string
  startTime: number
  releaseOrg?: { name: string }
  avgScore?: number
}

/** What the second supplier's script joins with; the server has signed it. */
export interface VhallJoin extends Ours<{
  /** The recording of a live that is over. */
  record: string
}> {
  account: string
  app_key: string
  email: string
  roomid: string
  signedat: number
  username: string
  sign: string
}

export interface AttendeeJoin {
  attendeeJoinUrl?: string
  attendeeToken?: string
}
