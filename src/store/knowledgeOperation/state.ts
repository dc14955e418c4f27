import type { FeedEntry, OperationArticle } from '@/api/knowledgeOperation'
import type { UploadedMedia } from '@/commons/media/uploadedMedia'
import type { UploadProgress } from '@/commons/media/answers'

/** The company's rule for rewarding authors: three amounts in coins, times 100, and three in points. */
export interface RewardConfig {
  shareSwitch?: string
  currencyReward1?: number
  currencyReward2?: number
  currencyReward3?: number
  /** "1": the member may enter another amount. */
  currencyRewardCustom?: string
  currencyRewardText?: string
  integralReward1?: number
  integralReward2?: number
  integralReward3?: number
  integralRewardCustom?: string
  integralRewardText?: string
}

/** Sort orders of recommended articles; 3 is that of the external service. */
export const feedOrders = { newest: 1, hottest: 2, engine: 3 } as const
export type FeedOrder = (typeof feedOrders)[keyof typeof feedOrders]

/** The cover of a video; `coverType` 1 means a picture that the member has chosen. */
export type VideoCover = Partial<UploadedMedia> & { coverType?: 1 }

export interface ChosenCircle {
  id: string
  name: string
}

/** An article that is being written. The pages on which its parts are chosen change it directly. */
export const emptyArticle = () => ({
  /** The author's name under which it is published. */
  sharer: {} as { id?: string; name?: string },
  title: '',
  description: '',
  content: '',
  contentText: '',
  columnsItem: {} as { id?: string; title?: string },
  /** Whether everybody may read it although its column is not free. */
  isFree: false,
  coverImg: {} as Partial<UploadedMedia>,
  videoCover: {} as VideoCover,
  knowledgeCircleVOS: [] as ChosenCircle[],
})

export const communityState = () => ({
  /** Whether the member subscribes to a column, by the column's id; missing if unknown. */
  subscriptions: {} as Record<string, boolean>,
  /** Incremented when the member has published something: feeds loaded before are stale. */
  articleUpdate: 0,
  articleData: emptyArticle(),
  uploadVideo: {} as Partial<UploadedMedia>,
  /** The external service that picks articles: -1 unknown, 0 off, 1 on. */
  daGuanFlag: -1 as -1 | 0 | 1,
  rewardConfig: null as RewardConfig | null,
  currencyNameConfig: null as { currencyName?: string } | null,
  /** Whether the member may publish. */
  isSharer: null as boolean | null,
  /** Whether the video has no cover yet. */
  processing: true,
  articalDetail: null as OperationArticle | null,
  /** The position of each video in its card, in seconds. */
  savePrevPlayTime: {} as Record<string, number>,
  /** The open tab of the community's home. */
  recommendList: [] as FeedEntry[],
  hotDataList: [] as FeedEntry[],
  uploadFail: false,
  /** The progress of the running upload of a video. */
  uploadProgress: undefined as UploadProgress | undefined,
  orderType: feedOrders.newest as FeedOrder,
  communityIsOpen: false,
})
export type CommunityState = ReturnType<typeof communityState>
