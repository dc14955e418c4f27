import { readCopy } from '@/commons/device/keepCopy'
import { mayReceiveToken, serviceAddress } from '@/commons/addresses/addresses'
import { accessToken } from '@/commons/member/signedIn'

const path = 'api/v1/system/file-cloud/index.m3u8'

/** The address of a video's stream. Only the platform's own hosts get the member's token. */
export function streamAddress(attachmentId: string) {
  const host = readCopy('comp-host')?.replace(/\/$/, '')
  const address = `${host ? `${host}/${path}` : serviceAddress(path)}?attachmentId=${encodeURIComponent(attachmentId)}`
  return mayReceiveToken(address) ? `${address}&access_token=${accessToken()}` : address
}
