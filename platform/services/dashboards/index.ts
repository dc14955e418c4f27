/*
 * Serves boards of figures to the members listed on them and stores their feedback. Every widget
 * gets its routes from the keys of `widgetFigures`, and `boardFor` guards both the board's
 * template and its figures.
 */
import type { Platform } from '../../types'
import { dashboardAPI, type WidgetPath } from '../../../src/api/dashboard'
import { errorCodes, refuse, type Exchange } from '../../core/exchange'
import { widgetFigures } from './widgetFigures'

/** Boards of figures for those whom they were published to. */
export function dashboards({ get, post, data, now }: Platform) {
  const { boards, feedback } = data.dashboards

  function boardFor({ member, params }: Exchange) {
    const board = boards.require(params.id)
    return board.memberIds.includes(member.id) ? board : refuse(errorCodes.noRights, 'Not your board', 403)
  }
  // Only four fields are picked, so the member list and widgets stay out of the overview.
  get(dashboardAPI.dashboard, ({ member }) =>
    boards
      .all()
      .filter(({ memberIds }) => memberIds.includes(member.id))
      .map(({ id, name, orgName, releaseTime }) => ({ id, name, orgName, releaseTime })),
  )
  get(dashboardAPI.dashTemplate, exchange => boardFor(exchange).widgets)
  for (const path of [dashboardAPI.dashReport, dashboardAPI.feedback])
    post(path, ({ member, form }) => {
      const { dashboardId, companyId, content = '' } = form
      return feedback.insert({
        dashboardId,
        companyId,
        content,
        type: Number(form.type),
        memberId: member.id,
      })
    })

  // A key of `widgetFigures` must also be a key of `dashboardAPI`, which supplies its path.
  for (const [name, figures] of Object.entries(widgetFigures(data, now))) {
    const path = dashboardAPI[name as WidgetPath]
    const answer = (exchange: Exchange) => {
      // Called just for its refusal; the figures do not depend on the board.
      boardFor(exchange)
      // On the route without a type this passes NaN, which equals no number, so widgets fall to
      // their default branch.
      return { payload: figures(Number(exchange.params.type)) }
    }
    get(`${path}/:id`, answer)
    get(name === 'orgLoginRank' ? `${path}/:type/:id` : `${path}/:id/:type`, answer)
  }
}
