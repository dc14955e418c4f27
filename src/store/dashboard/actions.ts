/*
 * Fetches the values of dashboard widgets and commits them to the store, and also loads the list
 * of boards and a board's layout and sends feedback. The actions for the `widgets` table are
 * generated: each turns its argument into a request, builds a value from the reply's payload and
 * goes through `load`. `state.dashOpening` ties a reply to the board that asked for it. A widget's
 * reply that comes after this has changed is still returned to the caller, but changes neither the
 * stored values nor the count.
 */
import type { Path } from '@/api/service'
import { markRaw } from 'vue'
import {
  dashboardAPI,
  type DashBoardSummary,
  type DashFeedback,
  type DashWidgetRequest,
  type WidgetPath,
} from '@/api/dashboard'
import { getLocalBackendUrl } from '@/commons/addresses/addresses'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { sendKept } from '@/commons/keeping/sendOnce'
import type { Context } from '../types'
import type { DashboardState } from '.'
import { widgets, type Widget } from './widgets'

type BoardContext = Context<DashboardState>

const read = async <T>(path: Path<T>, query: object = {}): Promise<T> =>
  (await request(path, { params: { ...query, callBackUrl: getLocalBackendUrl() } })).body

/** Loads a widget's value and stores it. Also counts the widget as done after an error. */
async function load<T>(
  { state, commit }: BoardContext,
  ask: () => Promise<{ key: string; value: unknown; item?: { data?: unknown }; answer: T }>,
): Promise<T> {
  // Must be read before the first `await`. If it differs from the state's value later, the reply
  // belongs to a board that has been left.
  const opening = state.dashOpening
  const isStillOpen = () => opening === state.dashOpening
  try {
    const { key, value: found, item, answer } = await ask()
    if (isStillOpen()) {
      // Charts have long lists that never change, so they need not be reactive.
      const value = typeof found === 'object' && found ? markRaw(found) : found
      if (item) item.data = value
      commit('SET_DASH_BOARD_TEMPLATE_DATAS', { key, value })
    }
    return answer
  } finally {
    // Runs after success and failure alike, while an error still reaches the caller. A late reply
    // must not lower the count, which by then is that of the next board.
    if (isStillOpen()) commit('SUB_DASH_COUNT')
  }
}

/** The board's id, or the widget's template. */
type Asked = DashWidgetRequest | string

const actionOf =
  ({ key, path, build, fills, answer }: Widget) =>
  (context: BoardContext, asked: Asked): Promise<any> =>
    load(context, async () => {
      // A plain id becomes a request with nothing but `id`, so `path`, `build` and `key` find
      // `item` and `type` undefined.
      const wish = typeof asked === 'string' ? ({ id: asked } as DashWidgetRequest) : asked
      const body = await read<{ payload: unknown }>(path(wish))
      const value = build(body.payload, wish)
      return {
        key: typeof key === 'string' ? key : key(wish),
        value,
        item: fills && wish.item,
        answer: answer?.({ body, payload: body.payload, value }),
      }
    })

/**
 * The table's keys become the action names. `Object.fromEntries` loses them in its type, so the
 * cast brings them back.
 */
const widgetActions = Object.fromEntries(
  Object.entries(widgets).map(([name, widget]) => [name, actionOf(widget)]),
) as Record<keyof typeof widgets, ReturnType<typeof actionOf>>

interface Total {
  total: number
}
export interface Shares {
  download: Total
  collection: Total
  shareShare: Total
}

export default {
  ...widgetActions,

  /** Downloads, collections and shares come from three services. */
  shareDownloadFn: (context: BoardContext, asked: Asked): Promise<Shares> =>
    load(context, async () => {
      const id = typeof asked === 'string' ? asked : asked.id
      const total = async (entry: WidgetPath) =>
        (await read<{ payload: Total }>(`${dashboardAPI[entry]}/${id}`)).payload
      // The three requests run at the same time. If one fails, the whole widget fails and none of
      // the totals is stored.
      const [download, collection, shareShare] = await Promise.all([
        total('shareDownload'),
        total('shareCollection'),
        total('shareShare'),
      ])
      const value = { download, collection, shareShare }
      return { key: 'dashShare', value, answer: value }
    }),

  async dashList({ commit }: BoardContext, memberId: string): Promise<DashBoardSummary[]> {
    const boards = await read(pathWith(dashboardAPI.dashboard, { id: memberId }), {
      uri: 'system/dashboard',
    })
    commit('SET_DASH_LIST_DATAS', boards)
    return boards
  },
  async dashTemplate({ state, commit }: BoardContext, boardId: string): Promise<void> {
    // Same check as in `load`: a layout that arrives late must not replace that of the board
    // opened since.
    const opening = state.dashOpening
    const widgets = await read(pathWith(dashboardAPI.dashTemplate, { id: boardId }))
    if (opening === state.dashOpening) commit('SET_DASH_BOARD', { id: boardId, widgets })
  },
  async dashReport(_: BoardContext, feedback: DashFeedback): Promise<void> {
    await sendKept(`board-feedback/${feedback.dashboardId}`, feedback, form =>
      postForm(dashboardAPI.dashReport, form),
    )
  },
}
