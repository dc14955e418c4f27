import type { PageConfig } from './canvas'
import type { SettingData, ResourceConfig, UploadedFile, Page } from './records'
import { service, type Ours, type Path } from './service'

/** What a home page reads before and while it draws. */
export const homeAPI = service({
  homeFirst_URL: 'system/home/front/setting' as Path<SettingData>,
  resourceConfigUrl: 'system/resource-config/front' as Path<ResourceConfig[]>,
  homeIdUrl: 'system/home-config/front' as Path<HomeConfig>,
  homeConfig: 'system/home-config/default' as Path<HomeChoice>,
  branch: 'system/home-config/branch' as Path<HomeChoice & Pick<PageConfig, 'pageRelation'>>,
  orgNavConfig: 'system/home-config/org-nav-config' as Path<{ switchShow?: number; switchStyle?: string }>,
  homeNavList: 'system/home-config/nav-list' as Path<HomeEntries>,
  homeBottomSetUrl: 'system/home-config/bottom-nav' as Path<{ content: string }>,
  cloudInfo: 'saas/company/cloud-info' as Path<{ liveSupply?: number; skin?: number }>,
  skinPeelerUrl: 'system/home-config/skin' as Path<{ styles?: string }>,
  pswUpdateWindow: 'security-center/password-update/window' as Path<Reminder>,
  cancelPswupdateWindow: 'security-center/password-update/put-off' as Path<never, void>,
  homeSaveUserBackDatas: 'system/feedback/front' as Path<never, void>,
  homeImgUpload_URL: 'human/file/upload' as Path<never, UploadedFile[]>,
  homeTopicList_URL: 'ask-bar/topic/front' as Path<Page<{ id: string; name: string }>>,
  lastStudy: 'course-study/course-study-progress/last' as Path<LastStudy | undefined>,
  taskReminder: 'course-study/study-task/front/reminder' as Path<TaskReminder>,

  homeTemplate: 'system/home-module/front' as Path<HomeBlock[]>,
  homeAdvertUrl: 'system/home-module/adverts' as Path<Advert[]>,
  homeTeacherBillBoardUrl: 'system/home-module/lecturers' as Path<Lecturer[]>,
  homeLayoutDatas: 'system/home-module/layout' as Path<LayoutItem[]>,
  homeLayoutDatas_special: 'course-study/subject-info/front/types' as Path<
    never,
    { id: string; subjectType: number }[]
  >,
  homeHotKnowledge_URL: 'knowledge/rank/hot' as Path<RankedItem[]>,
  homeHotTopic_URL: 'ask-bar/rank/topic' as Path<RankedItem[]>,
  homeHotQuestion_URL: 'ask-bar/rank/question' as Path<RankedItem[]>,
  homeTopicTrueDatas: 'ask-bar/follow/front/topics' as Path<{ id: string; businessId: string }[]>,
  homeNew_URL: 'system/news/front/home' as Path<NewsItem[]>,
  homeNewMore_URL: 'system/news/front/list' as Path<Page<NewsItem>>,
  homeBranchShow_URL: 'system/home-module/branches' as Path<BranchSite[]>,
  homeMoreBranchShow_URL: 'system/home-module/branches/all' as Path<Page<BranchSite>>,
  homeKnowledgeEnjoy_URL: 'knowledge-operation/front/sharers' as Path<ListedSharer[]>,
  homeKnowledgeContent_URL: 'knowledge-operation/front/articles' as Path<ListedArticle[]>,
  homeKnowledgeCircle_URL: 'knowledge-operation/front/circles' as Path<ListedCircle[]>,
  homeNewestOrHottest: 'course-study/newest-or-hottest/front' as Path<StudyItem[]>,
  homeGuessYouLike_URL: 'bigdata/guess-you-like/front' as Path<StudyItem[]>,
  homeGuessYouLickTopic_URL: 'bigdata/guess-you-like/topic/:id' as Path<StudyItem[]>,
})

/** A home page as administrators set it up. */
export interface HomeConfig {
  id: string
  organizationId: string
  name: string
  logoPath: string
}

/** The home page to show. Types 1 and 2 are drawn by the layout engine. */
export interface HomeChoice {
  id: string
  organizationId: string
  type: number
}

export interface HomeEntry {
  id: string
  name: string
  /** 0 a fixed home, 1 a sub-site home. */
  type: number
  organizationId?: string
}

export interface HomeEntries {
  homeConfig?: HomeEntry[]
  businessConfig?: HomeEntry[]
}

export interface BottomNavItem {
  id: string
  name: string
  i18nKey?: string
  url: string
  /** Icon class. */
  img: string
  sort: number
  show: 0 | 1
  msgCount: number
  businessId?: string
  bool?: boolean
  /** The web page of someone else that the tab shows. */
  address?: string
}

/** One configured block of a home page. */
export interface HomeBlock {
  id: string
  moduleCode: string
  name: string
  appStyle?: string
  componentsStyle?: string
  /** A code, or JSON text: the entries of the navigation, the order of a community block. */
  regionCode?: string
  dataRange?: number
  dataSource?: number
  companyType?: number
  orderBy?: number
  size?: number
  type?: string
  extraParam?: { moduleUniqeId: string }
}

/** A picture that leads to an article of its own, unless the platform knows of something else. */
export interface Advert extends Ours<{
  /** A link business type and its item. */
  businessType: number
  businessId: string
  url: string
}> {
  id: string
  appImagePath: string
  title: string
}

/** An entry of the quick navigation, as its block lists it. */
export interface NavigationEntry {
  /** The area that it leads to. */
  code: string
  name: string
  i18nKey?: string
  /** Its icon and where it leads, if not those of the area. */
  img?: string
  url?: string
}

/** A course (`businessType` 0) or subject (2). */
export interface StudyItem {
  id: string
  name: string
  coverPath: string
  visits?: number
  businessType: number
  /** 3: a subject of another platform. */
  subjectType?: number
}

export interface Lecturer {
  lecturerId?: string
  /** The same, as some records spell it. */
  lectureId?: string
  lecturerName: string
  lecturer: {
    memberId?: string
    headPortraitPath: string
    organizationName: string
    rootOrgName?: string
    rootOrgShortName?: string
    levelName?: string
  }
}

/** An item of a custom block; its `dataType` says what it is. */
export interface LayoutItem {
  id: string
  /** The item's own id, where `id` is that of its place in the block. */
  dataId?: string
  dataType: number
  dataName: string
  coverPath: string
  [field: string]: unknown
}

/** A ranked knowledge document, topic or question. */
export interface RankedItem extends Ours<{ answerCount: number }> {
  id: string
  /** Questions have a title instead. */
  name?: string
  title?: string
  /** The file type of a document, by its code. */
  type?: number | string
  browseCount?: number
  watchedCount?: number
  followId?: string | null
}

export interface NewsItem {
  id: string
  title: string
  coverPath: string
  createTime: number
  visitors?: number
}

export interface BranchSite {
  id: string
  name: string
  logoPath: string
}

/** A sharer, article or circle of the community. */
export type CommunityItem = { id: string } & Partial<ListedSharer & ListedArticle & ListedCircle>

interface ListedSharer {
  id: string
  name: string
  headPortraitPath?: string
  /** The level. */
  enjoyType?: number
  contentNum?: number
  attentionNum?: number
  desc?: string
}

interface ListedArticle extends Ours<{ introduction: string; coverPath: string }> {
  id: string
  title: string
}

interface ListedCircle {
  id: string
  name: string
  coverPath?: string
  contentNum?: number
  /** Spelt as the service has it. */
  popluarNum?: number
}

/** A study task that the member is reminded of. */
export interface RemindedTask {
  taskId: string
  /** The item to study, and its kind as study tasks are numbered. */
  businessId: string
  businessType: number
  name: string
  startTime?: number
  endTime?: number
  /** How long it is overdue, as HTML. */
  remindTime?: string
}

export interface TaskReminder {
  newTasks: RemindedTask[]
  overdueTasks: RemindedTask[]
}

/** Levels: 1 may be put off, 2 must change now. */
export interface Reminder {
  psdStrengthLevelTips?: number
  psdPeriodicityTips?: { level?: number; cycle?: number; unit?: number } | null
}

export interface LastStudy {
  courseId: string
  courseName: string
  sectionName: string
  coverPath: string
  /** "1" offers the member's other courses too. */
  showMore?: string
}
