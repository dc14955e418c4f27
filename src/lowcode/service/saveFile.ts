import { toast } from '@/commons/feedback/toast'
import { saveAsFile } from '@/commons/media/saveAsFile'
import { t } from '@/commons/texts/i18n'
import { downloadFileBlob } from './fileApi'
import { whileShown } from './loader'

const nameIn = (disposition = '') => decodeURIComponent(disposition.match(/filename="?([^;"]*)/i)?.[1] ?? '')

/** Downloads a stored file to the device. Its own name is the default. */
async function save(id: string, fileName?: string) {
  try {
    const { data, headers } = await whileShown(true, () => downloadFileBlob({ query: { id } }))
    saveAsFile(data, fileName || nameIn(headers['content-disposition']))
  } catch (error) {
    console.log('download:', error)
    toast(t('lkh.client.lowcode.downloadFailed'))
  }
}

export const downloadFileById = (id: string | number) => save(String(id))

/** Starts a download without waiting for it. `fileName` replaces the stored name. */
export async function saveFileById(id: string, fileName: string) {
  void save(id, fileName)
}
