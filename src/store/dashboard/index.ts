/*
 * Holds the list of boards, the one open board and its widgets' values in the store, while the
 * actions named here sit behind a dynamic import. CLEAR_BOARD_DATAS starts a new opening: it
 * empties the board, values and count together and moves dashOpening on. The list of boards is
 * left as it was.
 */
import type { DashBoard, DashBoardSummary } from '@/api/dashboard'
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

export interface DashboardState {
  /** Boards that the member may see. */
  dashListDatas: DashBoardSummary[]
  /**
   * Null from CLEAR_BOARD_DATAS until the next SET_DASH_BOARD, so readers have to allow for no
   * board.
   */
  dashBoard: DashBoard | null
  /** The values of the open board's widgets, by data key. */
  dashValues: Record<string, unknown>
  /** How many widgets are still loading; null before the first request. */
  dashCount: number | null
  /** Incremented for each opened board: responses for an earlier one are ignored. */
  dashOpening: number
}

/** Boards with statistics for managers. */
const dashboard = defineModule({
  state: (): DashboardState => ({
    dashListDatas: [],
    dashBoard: null,
    dashValues: {},
    dashCount: null,
    dashOpening: 0,
  }),
  mutations: {
    SET_DASH_LIST_DATAS: (state, boards: DashBoardSummary[]) => void (state.dashListDatas = boards),
    CLEAR_BOARD_DATAS(state) {
      // Raised, not reset with the fields below: a number noted before this commit, say 4, no
      // longer equals the current 5.
      state.dashOpening++
      Object.assign(state, { dashBoard: null, dashValues: {}, dashCount: null })
    },
    SET_DASH_BOARD: (state, board: DashBoard) => void (state.dashBoard = board),
    // A second value for the same key replaces the first. Keys of the former board are gone, as
    // clearing puts a new object in place.
    SET_DASH_BOARD_TEMPLATE_DATAS: (state, { key, value }: { key: string; value: unknown }) =>
      void (state.dashValues[key] = value),
    SET_DASH_COUNT: (state, count: number) => void (state.dashCount = count),
    SUB_DASH_COUNT(state) {
      // Null and 0 both skip this, so the count cannot fall below zero: 1 becomes 0 and then stays
      // 0.
      if (state.dashCount) state.dashCount--
    },
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'dashList',
      'dashTemplate',
      'dashReport',
      'shareDownloadFn',
      'genseeCase',
      'trainCase',
      'examCase',
      'courseJoinCase',
      'loginTrend',
      'loginFrequency',
      'loginWay',
      'gensee',
      'exam',
      'train',
      'course',
      'courseStudyData',
      'loginCase',
      'monthlyLoginCase',
      'areaLoginCase',
      'loginTime',
      'loginRate',
      'loginTerminal',
      'loginNumber',
      'dashRank',
      'dashCourseTimeFn',
      'dashCourseSatisfactionFn',
      'dashMatrixFn',
      'dashColumnCourseFn',
      'dashColumnLearnFn',
      'dashLineCourseFn',
      'dashLineLearnFn',
      'dashTextCoursseFn',
      'dashTextLearnFn',
      'dashHotFn',
    ],
  ),
})
export default dashboard

declare module '../types' {
  interface RootState {
    dashboard: DashboardState
  }
  interface Mutations extends Callable<typeof dashboard.mutations> {}
  interface Actions extends Callable<typeof dashboard.actions> {}
}
