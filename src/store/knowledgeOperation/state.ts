import type { FeedEntry, OperationArticle } from '@/api/knowledgeOperation'
import type { UploadedMedia } from '@/commons/media/uploadedMedia'
import type { UploadProgress } from '@/commons/media/answers'

/** The company's rule for rewards of sharers: three amounts in coins, times 100, and three in points. */
export interface RewardConfig {
  shareSwitch?: string
  currencyReward1?: number
  currencyReward2?: number
  currencyReward3?: number
  /** "1": the member may name another amount. */
  currencyRewardCustom?: string
  currencyRewardText?: string
  integralReward1?: number
  integralReward2?: number
  integralReward3?: number
  integralRewardCustom?: string
  integralRewardText?: string
}

/** Orders of the recommended articles. 3 is that of the outside engine. */
export const feedOrders = { newest: 1, hottest: 2, engine: 3 } as const
export type FeedOrder = (typeof feedOrders)[keyof typeof feedOrders]

/** The cover of a video; `coverType` 1 is a picture that the member chose. */
export type VideoCover = Partial<UploadedMedia> & { coverType?: 1 }

export interface ChosenCircle {
  id: string
  name: string
}

/** An article while it is written. Pickers change it directly. */
export const emptyArticle = () => ({
  /** The identity under which it is published. */
  sharer: {} as { id?: string; name?: string },
  title: '',
  description: '',
  content: '',
  contentText: '',
  columnsItem: {} as { id?: string; title?: string },
  /** Open to everybody, though its column is not. */
  isFree: false,
  coverImg: {} as Partial<UploadedMedia>,
  videoCover: {} as VideoCover,
  knowledgeCircleVOS: [] as ChosenCircle[],
})

export const communityState = () => ({
  /** Whether the member subscribes to a column, by the column's id, as far as it is known. */
  subscriptions: {} as Record<string, boolean>,
  /** Rises when the member has published something: feeds are read anew. */
  articleUpdate: 0,
  articleData: emptyArticle(),
  uploadVideo: {} as Partial<UploadedMedia>,
  /** The outside engine: -1 not yet asked, 0 off, 1 on. */
  daGuanFlag: -1 as -1 | 0 | 1,
  rewardConfig: null as RewardConfig | null,
  currencyNameConfig: null as { currencyName?: string } | null,
  /** The member may publish. */
  isSharer: null as boolean | null,
  /** The video still waits for its cover. */
  processing: true,
  articalDetail: null as OperationArticle | null,
  /** How far each film was seen in its card, in seconds. */
  savePrevPlayTime: {} as Record<string, number>,
  /** The open tab of the community's home. */
  recommendList: [] as FeedEntry[],
  hotDataList: [] as FeedEntry[],
  uploadFail: false,
  /** How much of the video is up, while it is on its way. */
  uploadProgress: undefined as UploadProgress | undefined,
  orderType: feedOrders.newest as FeedOrder,
  communityIsOpen: false,
})
export type CommunityState = ReturnType<typeof communityState>
