import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'
import { downloadFileBlob } from './fileApi'
import { whileShown } from './loader'

const nameIn = (disposition = '') => decodeURIComponent(disposition.match(/filename="?([^;"]*)/i)?.[1] ?? '')

/** Saves a stored file on the device, under the name that it has or the given one. */
async function save(id: string, fileName?: string) {
  try {
    const { data, headers } = await whileShown(true, () => downloadFileBlob({ query: { id } }))
    const href = URL.createObjectURL(data)
    const download = fileName || nameIn(headers['content-disposition'])
    Object.assign(document.createElement('a'), { href, download }).click()
    URL.revokeObjectURL(href)
  } catch (error) {
    console.log('download:', error)
    toast(t('lkh.client.lowcode.downloadFailed'))
  }
}

export const downloadFileById = (id: string | number) => save(String(id))

/** The same in the background, under a name of the caller's. */
export async function saveFileById(id: string, fileName: string) {
  void save(id, fileName)
}
