/*
 * Holds the mutations of the home state. Most replace one field through `set`, and paged lists go
 * through `page`, which either starts over or appends. Blocks that can occur several times on a
 * page store their data under an index or module id, so their answers may arrive in any order. A
 * counter follows the first load: it is set to the number of requests and lowered by one at a
 * time.
 */
import type * as Home from '@/api/home'
import { blockData, type HomeState } from './state'

/** A mutation that replaces one field. */
const set =
  <K extends keyof HomeState>(field: K) =>
  (state: HomeState, value: HomeState[K]): void =>
    void (state[field] = value)

/** For paged lists: the first page replaces the list, later ones are appended. */
const page =
  <K extends 'homeMoreBranchShowDatas' | 'homeMoreCourseAndSubject'>(field: K) =>
  (state: HomeState, { init, datas }: { init: boolean; datas: HomeState[K] }): void =>
    void (state[field] = (init ? datas : [...state[field], ...datas]) as HomeState[K])

/**
 * Data of one block together with the key under which the block's list is kept.
 */
type Positioned<T> = { index: number; datas: T[] }

/**
 * `set(...)` runs once, when this object is built, and returns the actual mutation. The payload
 * type follows from the field name, so a wrong value type is a compile error.
 */
export const mutations = {
  HOME_HOME_CONFIG: set('homeConfigId'),
  HOME_HOME_NEW_ID: set('homeNewId'),
  HOME_SET_SELECT_COMPONY: set('homeSelectCompony'),
  HOME_SET_SELECT_HOME_ID: set('homeSelectConfigId'),
  HOME_SET_SELECT_HOME_NAME: set('homeSelectName'),
  HOME_SET_HOME_HEAD_NAME: set('homeHeadName'),
  HOME_SET_LOGO: set('homeLogoPath'),
  HOME_SET_ORG_NAV_CONFIG: set('homeOrgNavConfig'),
  HOME_SET_TOP_NAVS: set('homeTopNavs'),
  HOME_SET_BOTTOM_NAV: set('homeBottomNavConfig'),
  HOME_SET_SKIN: set('homeSkinPeeler'),
  HOME_SET_RED_NUMBER: set('homeRedNumber'),
  HOME_SET_TASK_NUMBER: set('homeTaskNumber'),
  HOME_SET_MORE_TITLE: set('homeMoreTitle'),
  HOME_SET_NET_STATE: set('netState'),
  HOME_SET_GENSEE_UID: set('genseeUid'),
  HOME_SET_IS_LECTURER: set('isLecturer'),
  SET_AGENCY_CONFIG: set('agencyConfig'),
  USER_CLOSE_HOME_FIXED_POP: set('fixedPopClosed'),
  PSW_UPDATE_POP_SHOW: set('pswUpdatePopShow'),

  HOME_SET_USER_DATAS: set('homeUserDatas'),
  /** Whether the member has done the first check of the profile. */
  HOME_SET_USER_OPEN(state: HomeState, isOver: boolean) {
    // The flag is the opposite of the argument: `isOver` true makes `firstCheckDue` false. Without
    // a current user there is nothing to mark and the call has no effect.
    if (state.homeUserFirstDatas.currentUser) state.homeUserFirstDatas.currentUser.firstCheckDue = !isOver
  },

  HOME_LOAD_END: set('homeLoadEnd'),
  HOME_LOAD_STATUE: set('homeLoadStatue'),
  // Overwrites just the fields that `blockData()` returns. Everything else, such as the tabs or
  // the skin if they are not among them, keeps its value.
  HOME_EMPTY_ALL_DATAS: (state: HomeState): void => void Object.assign(state, blockData()),
  HOME_SUB_HOME_AJAX_COUNT(state: HomeState) {
    // Both null and 0 stop here, so an answer that comes after the end can neither make the count
    // negative nor turn null into a number.
    if (state.homeAjaxCount) state.homeAjaxCount--
  },
  /** The number of requests in the first load; null when it has ended. */
  HOME_SUB_HOME_AJAX_COUNT_SET(state: HomeState, count: number | null) {
    // A count of 5 sets both fields to 5. A later null changes only the running count, so the
    // saved total of the last load can still be read. The ended guess topics start again from 0 in
    // either case.
    state.homeAjaxCount = count
    if (count !== null) state.homeAjaxCountSave = count
    state.guessTopicsEnded = 0
  },
  // Leaving out `dataRange` sets the range to undefined, which clears an earlier choice.
  HOME_SET_RANK_RANGE: (
    state: HomeState,
    {
      range,
      dataRange,
    }: { range: 'homeKnowledgeTime' | 'homeTopicTime' | 'homeQuestionTime'; dataRange?: number },
  ): void => void (state[range] = dataRange),
  // Counts up until the next `HOME_SUB_HOME_AJAX_COUNT_SET` puts it back to 0.
  HOME_GUESS_TOPIC_ENDED: (state: HomeState): void => void state.guessTopicsEnded++,

  HOME_SET_SORT_DATAS: set('homeSortDatas'),
  HOME_SET_BIG_BANNER_DATAS: set('homeBigBannerDatas'),
  HOME_SET_SMALL_BANNER_DATAS: set('homeSmallBannerDatas'),
  HOME_SET_NAV: set('homeNav'),
  HOME_SET_TEACHER_BILLBORAD_DATAS: set('homeTeacherBillBoradDatas'),
  HOME_SET_GUESS_YOU_LIKE_DATAS: set('homeGuessYouLikeDatas'),
  HOME_SET_HOME_BRANCH_SHOW_LIST: set('homeBranchShowlist'),
  HOME_SET_HOME_KNOWLEDGE_ENJOY_LIST: set('homeKnowledgeEnjoylist'),
  HOME_SET_HOME_KNOWLEDGE_CONTENT_LIST: set('homeKnowledgeContentlist'),
  HOME_SET_HOME_KNOWLEDGE_CIRCLE_LIST: set('homeKnowledgeCirclelist'),
  // Replaces the list at this index only; other layout blocks keep theirs.
  HOME_SET_LAYOUT_DATAS: (state: HomeState, { index, datas }: Positioned<Home.LayoutItem>): void =>
    void (state.homeLayoutDatas[index] = datas),
  HOME_SET_HOT_DATAS: (state: HomeState, { index, datas }: Positioned<Home.RankedItem>): void =>
    void (state.homeHotDatas[index] = datas),
  HOME_HOT_NEW_COURSE_AND_SUBJECT: (state: HomeState, { index, datas }: Positioned<Home.StudyItem>): void =>
    void (state.homeHotNewCourseAndSubject[index] = datas),
  HOME_SET_GUESS_YOU_LIKE_TOPIC_DATAS(
    state: HomeState,
    { index, datas, page }: Positioned<Home.StudyItem> & { page: number },
  ) {
    // Page 1 drops what was held, later pages are added to it: 3 items from page 1 and 2 from page
    // 2 make 5. Committing the same later page twice would show its items twice. `page` is the
    // number from the payload here and hides the helper of that name.
    const held = page > 1 ? (state.homeGuessYouLikeTopicDatas[index] ?? []) : []
    state.homeGuessYouLikeTopicDatas[index] = [...held, ...datas]
  },
  // Keyed by module id instead of position, so the news stay with their module wherever it stands
  // on the page.
  HOME_SET_NEW_DATAS: (
    state: HomeState,
    { moduleId, datas }: { moduleId: string; datas: Home.NewsItem[] },
  ): void => void (state.homeNewDatas[moduleId] = datas),

  HOME_SET_MORE_HOT_DATAS: set('homeMoreHotDatas'),
  HOME_SET_MORE_NEW_DATAS: set('homeMoreNewDatas'),
  HOME_SET_MORE_NEW_DATAS_DETAILS: set('homeMoreNewDatasDetails'),
  HOME_SET_HOME_MORE_BRANCH_SHOW_DATAS: page('homeMoreBranchShowDatas'),
  HOME_MORE_COURSE_AND_SUBJECT: page('homeMoreCourseAndSubject'),
  HOME_SET_ARTICLE_TEMPLATE_DATAS: set('homeArticleTemplateDatas'),
  HOME_SET_TOPIC_LIST_DATAS: set('homeTopicListDatas'),

  // The following mutations are only used by code outside the client.
  HOME_SET_USER_FIRST_DATAS_INITSETTING(state: HomeState, value: 0 | 1) {
    // Like the first check, this needs a current user and otherwise does nothing.
    if (state.homeUserFirstDatas.currentUser) state.homeUserFirstDatas.currentUser.initSetting = value
  },
}
