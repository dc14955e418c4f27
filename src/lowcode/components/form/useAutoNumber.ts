import { onMounted } from 'vue'
import { lowcodeAPI } from '@/api/lowcode'
import { request } from '@/commons/http/client'
import { defaultTextOf, typeSettingsOf } from './settings'
import type { Field } from './useField'

/** The next number of a count that the platform keeps; it is named by the three parts of its path. */
async function autoNumberRequest(part1 = '', part2 = '', part3 = '') {
  const params = { part1, part2, part3 }
  return (await request(lowcodeAPI.autoNumber, { params })).body
}

/** Numbers a field that the platform counts and nobody has filled. A value that has come meanwhile stays. */
export function useAutoNumber(field: Field) {
  /** The default stands there until the number comes, or where none does. */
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
