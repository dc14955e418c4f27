import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'
import { whileShown } from './loader'
import { getAxios } from './requestClient'
import { getRequestFrom } from './pageAddress'

const folder = () => (getRequestFrom() === 'saas' ? '/system' : '/paas-mgr')

const nameIn = (disposition = '') => decodeURIComponent(disposition.match(/filename=([^;]*)/i)?.[1] ?? '')

/** Saves a stored file on the device, under the name that it has or the given one. */
export async function saveFile(id: string, fileName = '') {
  try {
    const { data, headers } = await whileShown(true, () =>
      getAxios().get(`${folder()}/file-cloud/download/${encodeURIComponent(id)}`, {
        responseType: 'blob',
        returnAllResponse: true,
      }),
    )
    const href = URL.createObjectURL(data)
    const download = fileName || nameIn(headers['content-disposition'])
    Object.assign(document.createElement('a'), { href, download }).click()
    URL.revokeObjectURL(href)
  } catch (error) {
    console.log('download:', error)
    toast(t('lkh.client.lowcode.downloadFailed'))
  }
}
