/*
 * Serves data objects, their fields and the option lists to the designer, page by page. Many field
 * paths come in pairs, the second one belonging to the shared pool, so handlers are registered in
 * loops over both. Searches narrow the whole table step by step and leave the cutting into pages
 * to rowsOf, while new and changed fields are both written by keep.
 */
import type { Platform } from '../../types'
import { bindingAPI, dataFieldAPI, dictionaryAPI } from '../../../src/api/designing'
import { below } from '../../../src/api/service'
import type { StoredField } from '../../../src/lowcode/records/dataFields'
import type { Exchange } from '../../core/exchange'
import { mayDesign } from './designer'
import { done } from './replies'

/**
 * A missing size or 0 becomes 10, and a negative one becomes 1.
 */
const size = ({ query }: Exchange) => Math.max(1, Number(query.size) || 10)

/**
 * Pages count from 1, so page 3 with size 10 takes rows 20 to 29. Past the end the records are
 * empty while total still tells how many there are.
 */
function rowsOf<T>(rows: readonly T[], exchange: Exchange) {
  const start = (Math.max(1, Number(exchange.query.current) || 1) - 1) * size(exchange)
  return done({ records: rows.slice(start, start + size(exchange)), total: rows.length })
}

/** The company's data objects with their fields, and the pool that all applications share. */
export function dataObjects({ get, post, put, data: { dataObjects: stored } }: Platform) {
  const { objects, fields, dictionaries } = stored
  // The settings are stored as JSON text. An empty text is read as an empty object and gives
  // undefined.
  const secondTypeOf = ({ attrVals }: StoredField) => JSON.parse(attrVals || '{}').secondType
  // The wanted values are a comma-separated list; without one, every value passes.
  const isAmong = (wanted: string | undefined, value: string) => !wanted || wanted.split(',').includes(value)

  // With true, just the fields of common objects are offered. With false the fields of all objects
  // are, common ones included. A field whose object is not in the table drops out either way.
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
      return rowsOf(found, exchange)
    }
  }

  /** The service of the application's own fields, and that of the pool. */
  const bothPools = <P extends string>(paths: readonly [P, P]) => paths.map(path => below('gwapi/v1', path))

  // The index tells the pair's two paths apart: 1 is the pool, which makes fieldPage(true).
  for (const [index, path] of dataFieldAPI.page.entries())
    get(below('gwapi/v1', path), fieldPage(index === 1))
  for (const [index, path] of dataFieldAPI.view.entries()) get(below('api/v1', path), fieldPage(index === 1))
  for (const path of bothPools(dataFieldAPI.newCode))
    get(path, ({ params }) => {
      // Counting starts one above the number of codes and goes on while the code is taken. With
      // field1 and field3 it starts at field3 and answers field4, so gaps are not filled.
      const codes = new Set(fields.where({ objectId: params.objectId }).map(({ code }) => code))
      let number = codes.size + 1
      while (codes.has(`field${number}`)) number++
      return done(`field${number}`)
    })

  // Serves both post and put. With an id in the path, the form is laid over the stored field, so
  // values it leaves out survive; without one, the record starts empty. useFor is taken out and
  // not stored.
  const keep = (exchange: Exchange) => {
    mayDesign(exchange)
    const { useFor: _, ...record } = exchange.form
    const before = exchange.params.id ? fields.require(exchange.params.id) : {}
    return done(fields.insert({ ...before, ...record } as StoredField))
  }
  const { standard, custom, standardOne, customOne } = dataFieldAPI
  for (const path of [standard, custom].flatMap(bothPools)) post(path, keep)
  for (const path of [standardOne, customOne].flatMap(bothPools)) put(path, keep)

  // The types are fixed when the paths are registered; a request adds just the object whose fields
  // are wanted.
  const listTypes = (paths: typeof dataFieldAPI.choices, ...types: string[]) => {
    for (const path of bothPools(paths))
      get(path, ({ params }) =>
        done(fields.where({ objectId: params.objectId }).filter(({ dataType }) => types.includes(dataType))),
      )
  }
  listTypes(dataFieldAPI.figures, 'INTEGER', 'DECIMAL')
  listTypes(dataFieldAPI.choices, 'RADIO')

  get(below('gwapi/v1', bindingAPI.objects), exchange => {
    mayDesign(exchange)
    const { appId, name = '' } = exchange.query
    const found = objects
      .all()
      .filter(object => (!appId || object.appId === appId) && object.label.includes(name))
    return rowsOf(found, exchange)
  })
  get(below('gwapi/v1', bindingAPI.object), ({ params }) => done(objects.require(params.id)))
  get(below('gwapi/v1', dictionaryAPI.optionLists), exchange => rowsOf(dictionaries.all(), exchange))
  get(below('gwapi/v1', dictionaryAPI.optionList), ({ params }) => done(dictionaries.require(params.id)))
}
