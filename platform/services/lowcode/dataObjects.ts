import type { Platform } from '../..'
import type { StoredField } from '../../../src/lowcode/records/dataFields'
import type { Exchange } from '../../core/exchange'
import { mayDesign } from './designer'

const root = 'gwapi/v1/paas-mgr'
const done = <T>(data: T) => ({ code: 0, data })
const size = ({ query }: Exchange) => Math.max(1, Number(query.size) || 10)

function pageOf<T>(rows: readonly T[], exchange: Exchange) {
  const start = (Math.max(1, Number(exchange.query.current) || 1) - 1) * size(exchange)
  return done({ records: rows.slice(start, start + size(exchange)), total: rows.length })
}

/** The company's data objects with their fields, and the pool that all applications share. */
export function dataObjects({ get, post, put, data: { dataObjects: stored } }: Platform) {
  const { objects, fields, dictionaries } = stored
  const secondTypeOf = ({ attrVals }: StoredField) => JSON.parse(attrVals || '{}').secondType
  const isAmong = (wanted: string | undefined, value: string) => !wanted || wanted.split(',').includes(value)

  function fieldPage(isCommon: boolean) {
    return (exchange: Exchange) => {
      mayDesign(exchange)
      const { objectId, type, name = '', secondType } = exchange.query
      const offered = objects.all().filter(object => !isCommon || object.isCommon)
      const found = fields
        .all()
        .filter(field => offered.some(({ id }) => id === field.objectId))
        .filter(field => (!objectId || field.objectId === objectId) && isAmong(type, field.dataType))
        .filter(field => (field.label ?? '').includes(name))
        .filter(field => !secondType || secondTypeOf(field) === secondType)
      return pageOf(
        found.map(field => ({ ...field, valRequire: field.required })),
        exchange,
      )
    }
  }

  for (const pool of ['', '/common']) {
    const at = root + pool
    const page = fieldPage(Boolean(pool))
    get(`${at}/data-field/page`, page)
    get(`api/v1/paas-mgr${pool}/data-field/query/view`, page)
    get(`${at}/data-field/create/code/:object`, ({ params }) => {
      const codes = new Set(fields.where({ objectId: params.object }).map(({ code }) => code))
      let number = codes.size + 1
      while (codes.has(`field${number}`)) number++
      return done(`field${number}`)
    })
    for (const kind of ['standard', 'custom']) {
      const keep = (exchange: Exchange) => {
        mayDesign(exchange)
        const { useFor: _, ...record } = exchange.form
        const before = exchange.params.id ? fields.require(exchange.params.id) : {}
        return done(fields.insert({ ...before, ...record } as StoredField))
      }
      post(`${at}/data-field/${kind}`, keep)
      put(`${at}/data-field/${kind}/:id`, keep)
    }
    const ofTypes =
      (...types: string[]) =>
      ({ params }: Exchange) =>
        done(fields.where({ objectId: params.object }).filter(({ dataType }) => types.includes(dataType)))
    get(`${at}/data-field/statis/:object/fields`, ofTypes('INTEGER', 'DECIMAL'))
    get(`${at}/data-object/find/radioField/:object`, ofTypes('RADIO'))
  }

  get(`${root}/data-object/page`, exchange => {
    mayDesign(exchange)
    const { appId, name = '' } = exchange.query
    const found = objects
      .all()
      .filter(object => (!appId || object.appId === appId) && object.label.includes(name))
    return pageOf(found, exchange)
  })
  get(`${root}/data-object/:id`, ({ params }) => done(objects.require(params.id)))
  get(`${root}/dict/page`, exchange => pageOf(dictionaries.all(), exchange))
  get(`${root}/dict/:id`, ({ params }) => done(dictionaries.require(params.id)))
}
