import { onMounted } from 'vue'
import { lowcodeAPI } from '@/api/lowcode'
import { request } from '@/commons/http/client'
import { defaultTextOf, typeSettingsOf } from './settings'
import type { Field } from './useField'

/** Requests the next number of a counter on the server. The three parts of the path name the counter. */
async function autoNumberRequest(part1 = '', part2 = '', part3 = '') {
  const params = { part1, part2, part3 }
  return (await request(lowcodeAPI.autoNumber, { params })).body
}

/** Fills an empty field of type AUTO_NUMBER with the next number. A value entered during the request is kept. */
export function useAutoNumber(field: Field) {
  /** The default value counts as empty: it is a placeholder until the number arrives. */
  const isFree = () => [undefined, null, '', defaultTextOf(field.attributes())].includes(field.value())
  async function read() {
    if (!isFree()) return
    const path = String(typeSettingsOf(field.attributes()).fieldPath ?? '')
    const { code, data } = await autoNumberRequest(...path.split('.'))
    if (code === 0 && isFree()) field.complete(data)
  }
  onMounted(() => {
    const { fieldDetail } = field.attributes()
    if (fieldDetail?.dataType !== 'AUTO_NUMBER' || field.isDesigned || !isFree()) return
    void field.lookUp(read)
  })
}
