import type { UploadedFile } from '@/api/records'
import { isCloudFileOpen } from '@/commons/addresses/files'
import { mayReceiveToken, serviceAddress } from '@/commons/addresses/addresses'
import { accessToken } from '@/commons/member/signedIn'
import { getFileViewUrl, type FileRecord } from '../service/fileUrl'
import { basePath, getRequestFrom } from '../service/pageAddress'
import { getAxios } from '../service/requestClient'

/** Where pictures of texts go: to the cloud storage of texts, or to the platform's own files. */
function uploadPath() {
  const isMembers = getRequestFrom() === 'saas'
  if (isCloudFileOpen()) return `/${isMembers ? 'system' : 'paas-mgr'}/file-cloud/upload-rich-text`
  return isMembers ? '/system/file/upload' : '/system/integrate/file/upload'
}

/** Stores a picture of a text. The answer is its address. */
export async function uploadPicture(file: File, appId = ''): Promise<string> {
  const data = new FormData()
  data.append('file', file, file.name)
  const baseURL = serviceAddress(basePath())
  const params = {
    dir: 'image',
    ...(isCloudFileOpen() && { appId, access_token: mayReceiveToken(baseURL) ? accessToken() : '' }),
  }
  const reply = (await getAxios().post(uploadPath(), data, { baseURL, params })) as unknown as UploadedFile[]
  const [stored] = Array.isArray(reply) ? reply : []
  if (!stored) throw new Error('The picture was not stored')
  return getFileViewUrl(stored as unknown as FileRecord)
}
