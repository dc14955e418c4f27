import { runtimeAPI } from '@/api/runtime'
import { isCloudFileOpen } from '@/commons/addresses/files'
import { mayReceiveToken, serviceAddress } from '@/commons/addresses/addresses'
import { accessToken } from '@/commons/member/signedIn'
import { getFileViewUrl } from '../service/fileUrl'
import { basePath } from '../service/pageAddress'
import { writeOwnSide } from '../service/typedCalls'

/** Stores a picture of a text: in the cloud storage of texts, or among the platform's own files. The answer is its address. */
export async function uploadPicture(file: File, appId = ''): Promise<string> {
  const data = new FormData()
  data.append('file', file, file.name)
  const token = () => (mayReceiveToken(serviceAddress(basePath())) ? accessToken() : '')
  const reply = isCloudFileOpen()
    ? await writeOwnSide(runtimeAPI.uploadRichText, data, {
        params: { dir: 'image', appId, access_token: token() },
      })
    : await writeOwnSide(runtimeAPI.uploadPicture, data, { params: { dir: 'image' } })
  const [stored] = Array.isArray(reply) ? reply : []
  if (!stored) throw new Error('The picture was not stored')
  return getFileViewUrl(stored)
}
