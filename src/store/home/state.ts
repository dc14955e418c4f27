import type * as Home from '@/api/home'
import type { Article } from '@/api/news'
import type { MemberRecord } from '@/api/profile'
import type { SettingData } from '@/api/records'
import { rootVm } from '@/commons/rootView'
import type { Skin } from '@/commons/settings/skins'

/** Items of blocks that may stand on a page several times, by the block's position. */
export type ByPosition<T> = Record<number, T[]>

const configuration = () => ({
  homeConfigId: '',
  /** The organisation of the home page shown. */
  homeNewId: '',
  homeSelectCompony: '',
  homeSelectConfigId: '',
  homeSelectName: '',
  homeHeadName: '',
  homeLogoPath: '',
  homeOrgNavConfig: {} as { switchShow?: number; switchStyle?: string },
  homeTopNavs: {} as Home.HomeEntries,
  homeBottomNavConfig: [] as Home.BottomNavItem[],
  homeSkinPeeler: {} as Partial<Skin>,
  /** The member's own record, for the first look through the profile. */
  homeUserDatas: null as MemberRecord | null,
  /** Messages that wait, and study tasks that are open. */
  homeRedNumber: 0,
  homeTaskNumber: 0,
  homeMoreTitle: '',
})

/** What the blocks of the home page show. Emptied at each first load. */
export const blockData = () => ({
  homeSortDatas: [] as Home.HomeBlock[],
  homeBigBannerDatas: [] as Home.Advert[],
  homeSmallBannerDatas: [] as Home.Advert[],
  homeNav: [] as Home.NavigationEntry[],
  homeLayoutDatas: {} as ByPosition<Home.LayoutItem>,
  homeHotDatas: {} as ByPosition<Home.RankedItem>,
  homeNewDatas: {} as Record<string, Home.NewsItem[]>,
  homeTeacherBillBoradDatas: [] as Home.Lecturer[],
  homeGuessYouLikeDatas: [] as Home.StudyItem[],
  homeGuessYouLikeTopicDatas: {} as ByPosition<Home.StudyItem>,
  homeHotNewCourseAndSubject: {} as ByPosition<Home.StudyItem>,
  homeBranchShowlist: [] as Home.BranchSite[],
  homeKnowledgeEnjoylist: [] as Home.CommunityItem[],
  homeKnowledgeContentlist: [] as Home.CommunityItem[],
  homeKnowledgeCirclelist: [] as Home.CommunityItem[],
})

/** What the lists behind "more" show. */
const moreData = () => ({
  homeMoreHotDatas: [] as Home.RankedItem[],
  homeMoreNewDatas: [] as Home.NewsItem[],
  homeMoreNewDatasDetails: [] as Home.NewsItem[],
  homeMoreBranchShowDatas: [] as Home.BranchSite[],
  homeMoreCourseAndSubject: [] as Home.StudyItem[],
  /** The article of the advert that was opened last. */
  homeArticleTemplateDatas: null as (Article & { id: string }) | null,
  homeTopicListDatas: { items: [] as { id: string; name: string }[], recordCount: 0 },
})

export const homeState = () => ({
  ...configuration(),
  ...blockData(),
  ...moreData(),
  /** Flipped at each loss of the network, for pages that watch it. */
  netState: false,
  /** Who the member is in the room of the live that was opened last, and whether they give it. */
  genseeUid: '',
  isLecturer: false,
  /** Agreements per language code, as the company configured them. */
  agencyConfig: {} as Record<string, any>,
  /** The member has closed the card of the last course. */
  fixedPopClosed: false,
  /** Blocks can be shown; else the status word says what to show instead. */
  homeLoadEnd: false,
  homeLoadStatue: 'loading',
  /** Block fetches started for the current load, and those still under way; null once it has ended. */
  homeAjaxCountSave: null as number | null,
  homeAjaxCount: null as number | null,
  /** Guess-you-like topics that have answered in the current load. */
  guessTopicsEnded: 0,
  /** Time ranges last asked for. */
  homeKnowledgeTime: undefined as number | undefined,
  homeTopicTime: undefined as number | undefined,
  homeQuestionTime: undefined as number | undefined,
  pswUpdatePopShow: false,
  /** Outside libraries know the member's settings record by this name too. */
  get homeUserFirstDatas(): SettingData {
    return rootVm.$store.state.sys.settingData
  },
})

export type HomeState = ReturnType<typeof homeState>
