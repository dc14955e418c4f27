import { onMounted } from 'vue'
import { lowcodeAPI } from '@/api/lowcode'
import { request } from '@/commons/http/client'
import { followLookup } from '../../page/lookups'
import { usePage } from '../../page/pageInterface'
import { isEmpty } from '../../values/paths'
import { typeSettingsOf } from './settings'
import type { Field } from './useField'

/** The next number of a count that the platform keeps; it is named by the three parts of its path. */
async function autoNumberRequest(part1 = '', part2 = '', part3 = '') {
  const params = { part1, part2, part3 }
  return (await request(lowcodeAPI.autoNumber, { params })).body
}

/** Numbers an empty field that the platform counts. A value that has come meanwhile stays. */
export function useAutoNumber(field: Field) {
  const page = usePage()
  const isEmptyNow = () => isEmpty(field.value())
  async function read(path: string) {
    try {
      const { code, data } = await autoNumberRequest(...path.split('.'))
      if (code === 0 && isEmptyNow()) field.write(data)
    } catch (error) {
      console.log('automatic number:', error)
    }
  }
  onMounted(() => {
    const { fieldDetail } = field.attributes()
    if (fieldDetail?.dataType !== 'AUTO_NUMBER' || field.isDesigned || !isEmptyNow()) return
    followLookup(page, read(String(typeSettingsOf(field.attributes()).fieldPath ?? '')))
  })
}
