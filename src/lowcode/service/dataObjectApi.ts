import { bindingAPI } from '@/api/designing'
import { pathWith } from '@/commons/http/pathWith'
import { readFrom } from './typedCalls'

/** Reads the name of a data object. */
export const readDataObject = (id: string) =>
  readFrom(pathWith(bindingAPI.object, { id }), { companyId: 'default' })
