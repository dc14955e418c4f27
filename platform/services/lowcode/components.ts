/*
 * Lists, reads and saves components in one table. Listing and saving demand the right to design,
 * while reading a single component is registered twice, with that check for the designer and
 * without it under api/v1.
 */
import type { Platform } from '../../types'
import { componentAPI } from '../../../src/api/designing'
import { designerAPI } from '../../../src/api/lowcode'
import { below } from '../../../src/api/service'
import type { Exchange } from '../../core/exchange'
import { mayDesign } from './designer'
import { done } from './replies'

/** The components that administrators put together from others. */
export function ownComponents({ get, post, put, data: { components } }: Platform) {
  // The client is compared as text, as queries carry text. An empty label matches every component.
  get(below('gwapi/v1', componentAPI.list), exchange => {
    mayDesign(exchange)
    const { client, label = '' } = exchange.query
    const records = components
      .all()
      .filter(one => (!client || String(one.client) === client) && one.label.includes(label))
    return done({ records, total: records.length })
  })
  // These lists have no entries here, but answer in the same shape as the filled one.
  const none = () => done({ records: [], total: 0 })
  get(below('gwapi/v1', componentAPI.ofPlatform), none)
  get(below('gwapi/v1', componentAPI.categories), none)
  get(below('gwapi/v1', componentAPI.platformCategories), none)

  const find = ({ params }: Exchange) => done(components.require(params.id))
  get(designerAPI.component, exchange => {
    mayDesign(exchange)
    return find(exchange)
  })
  get(below('api/v1', componentAPI.one), find)

  const recordIn = ({ form: { mark: _, ...record } }: Exchange) => record as never
  post(designerAPI.components, exchange => {
    mayDesign(exchange)
    return done(components.insert(recordIn(exchange)))
  })
  put(designerAPI.component, exchange => {
    mayDesign(exchange)
    // The id is looked up first and written last, so an id in the form cannot redirect the change
    // to another component.
    const { id } = components.require(exchange.params.id)
    return done(components.insert({ ...(recordIn(exchange) as object), id } as never))
  })
}
