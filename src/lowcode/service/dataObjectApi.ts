import { bindingAPI } from '@/api/designing'
import { pathWith } from '@/commons/http/pathWith'
import { readFrom } from './typedCalls'

/** What a data object is called. */
export const readDataObject = (id: string) =>
  readFrom(pathWith(bindingAPI.object, { id }), { companyId: 'default' })
