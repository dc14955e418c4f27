import { dataFieldAPI } from '@/api/designing'
import type { Paths } from '@/api/service'
import { serviceAddress } from '@/commons/addresses/addresses'
import { pathWith } from '@/commons/http/pathWith'
import type { StoredField } from '../records/dataFields'
import { readFrom, writeTo } from './typedCalls'

interface Purpose {
  /** "1": common fields of the platform; anything else: fields of the application. */
  useFor?: string | number
}
type OfObject = Purpose & { objectId: string }
type Wish = Purpose & Record<string, unknown>
type Changed = Partial<StoredField> & Purpose

/** The path depends on `useFor`. The server expects `useFor` in the record too, so a missing one is set to 0. */
function pathFor<Read, Written>([own, common]: Paths<Read, Written>, purpose: Purpose) {
  purpose.useFor ??= 0
  return purpose.useFor === '1' ? common : own
}

const ofObject = <Read>(paths: Paths<Read>, query: OfObject) =>
  pathWith(pathFor(paths, query), { objectId: query.objectId })

const save = (all: typeof dataFieldAPI.custom, one: typeof dataFieldAPI.customOne, field: Changed) =>
  field.id
    ? writeTo(pathWith(pathFor(one, field), { id: field.id }), field, { method: 'put' })
    : writeTo(pathFor(all, field), field)

export const dataFieldApi = {
  getNewFieldCode: (query: OfObject) => readFrom(ofObject(dataFieldAPI.newCode, query)),
  saveStandardField: (field: Changed) => save(dataFieldAPI.standard, dataFieldAPI.standardOne, field),
  saveCustomField: (field: Changed) => save(dataFieldAPI.custom, dataFieldAPI.customOne, field),
  queryFieldView: (query: Wish) =>
    readFrom(pathFor(dataFieldAPI.view, query), query, { baseURL: serviceAddress('api/v1') }),
  getRadioFields: (query: OfObject) => readFrom(ofObject(dataFieldAPI.choices, query)),
  getStatisFields: (query: OfObject & { statisType?: string }) =>
    readFrom(ofObject(dataFieldAPI.figures, query), { statisType: query.statisType }),
  getFieldPage: (query: Wish) => readFrom(pathFor(dataFieldAPI.page, query), query),
}
