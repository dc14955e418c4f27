import type * as Home from '@/api/home'
import type { Article } from '@/api/news'
import type { MemberRecord } from '@/api/profile'
import type { SettingData } from '@/api/records'
import { rootVm } from '@/commons/rootView'
import type { Skin } from '@/commons/settings/skins'

/** Items of a block that a page may have several times, by the block's position. */
export type ByPosition<T> = Record<number, T[]>

const configuration = () => ({
  homeConfigId: '',
  /** The organisation of the current home page. */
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
  /** The member's own record, for the first check of the profile. */
  homeUserDatas: null as MemberRecord | null,
  /** The number of unread messages and open study tasks. */
  homeRedNumber: 0,
  homeTaskNumber: 0,
  homeMoreTitle: '',
})

/** The data of the home page's blocks. Emptied before each first load. */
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

/** The data of the lists behind "more". */
const moreData = () => ({
  homeMoreHotDatas: [] as Home.RankedItem[],
  homeMoreNewDatas: [] as Home.NewsItem[],
  homeMoreNewDatasDetails: [] as Home.NewsItem[],
  homeMoreBranchShowDatas: [] as Home.BranchSite[],
  homeMoreCourseAndSubject: [] as Home.StudyItem[],
  /** The article of the last opened advert. */
  homeArticleTemplateDatas: null as (Article & { id: string }) | null,
  homeTopicListDatas: { items: [] as { id: string; name: string }[], recordCount: 0 },
})

export const homeState = () => ({
  ...configuration(),
  ...blockData(),
  ...moreData(),
  /** Toggled each time the network is lost, so that pages can watch it. */
  netState: false,
  /** The member's id in the room of the last opened live class, and whether they are its lecturer. */
  genseeUid: '',
  isLecturer: false,
  /** The company's agreements, by language code. */
  agencyConfig: {} as Record<string, any>,
  /** Whether the member has closed the card of the last course. */
  fixedPopClosed: false,
  /** Whether the blocks can be shown; if not, the status says what to show instead. */
  homeLoadEnd: false,
  homeLoadStatue: 'loading',
  /** Requests of the first load: how many there are, and how many are still running. Null when it has ended. */
  homeAjaxCountSave: null as number | null,
  homeAjaxCount: null as number | null,
  /** How many "guess you like" topics have loaded. */
  guessTopicsEnded: 0,
  /** The last requested time ranges. */
  homeKnowledgeTime: undefined as number | undefined,
  homeTopicTime: undefined as number | undefined,
  homeQuestionTime: undefined as number | undefined,
  pswUpdatePopShow: false,
  /** External libraries know the member's settings by this name, too. */
  get homeUserFirstDatas(): SettingData {
    return rootVm.$store.state.sys.settingData
  },
})

export type HomeState = ReturnType<typeof homeState>
