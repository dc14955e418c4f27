import type { Platform } from '../..'
import { designerAPI } from '../../../src/api/lowcode'
import type { Exchange } from '../../core/exchange'
import { mayDesign } from './designer'

/** The components that administrators put together from others. */
export function ownComponents({ get, post, put, data: { components } }: Platform) {
  const page = (records: readonly object[]) => ({ code: 0, data: { records, total: records.length } })

  get('gwapi/v1/paas-mgr/page-comp/page', exchange => {
    mayDesign(exchange)
    const { client, label = '' } = exchange.query
    return page(
      components.all().filter(one => (!client || String(one.client) === client) && one.label.includes(label)),
    )
  })
  for (const path of ['platform-comp', 'comp-category', 'platform-comp-category'])
    get(`gwapi/v1/paas-mgr/${path}/page`, () => page([]))

  const find = ({ params }: Exchange) => ({ code: 0, data: components.require(params.id) })
  get(designerAPI.component, find)
  get('api/v1/paas-mgr/page-comp/:id', find)

  const recordIn = ({ form: { mark: _, ...record } }: Exchange) => record as never
  post(designerAPI.components, exchange => {
    mayDesign(exchange)
    return { code: 0, data: components.insert(recordIn(exchange)) }
  })
  put(designerAPI.component, exchange => {
    mayDesign(exchange)
    const { id } = components.require(exchange.params.id)
    return { code: 0, data: components.insert({ ...(recordIn(exchange) as object), id } as never) }
  })
}
