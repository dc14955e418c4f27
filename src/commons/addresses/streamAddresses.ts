import { courseAPI, type VideoSource } from '@/api/courseStudy'
import { systemAPI } from '@/api/system'
import { serviceAddress } from './addresses'
import { isCloudFileOpen } from './files'
import { rootVm } from '../rootView'
import { accessToken } from '../member/signedIn'

/** Whether videos are played as HLS streams. */
const playsStreams = () => rootVm.$store.state.study.alivideoflag

/** The address to play a stored video: its HLS stream next to the file. Downloaded files keep their address. */
export function m3u8replace(address: string, hlsPath?: string): string {
  if (!playsStreams()) return address
  if (hlsPath) return hlsPath
  const end = address.indexOf('.mp4')
  if (!address.includes('http') || end < 0) return address
  return `${address.slice(0, end)}/index.m3u8`.replace('safe', '')
}

/**
 * The available resolutions with their addresses. With `hasHlsPaths` each has the path of its stream, except the
 * audio-only one.
 */
export function replacem3u8resources(sources: VideoSource[], hasHlsPaths = false): VideoSource[] {
  for (const source of sources) {
    if (!hasHlsPaths) source.path = m3u8replace(source.path)
    else if (source.def < 4) source.path = source.m3u8Path ?? source.path
  }
  return sources
}

/** The stream of a video in the company's cloud storage. A course that is not paid for yet has a trial stream. */
export function replaceCloudFileUrl(attachmentId: string, isTrial = false): string {
  const path = isTrial ? courseAPI.cloudFileM3u8Url : systemAPI.m3u8Url
  return `${serviceAddress(path)}?attachmentId=${attachmentId}&access_token=${accessToken()}`
}

/** The path of the request for permission to stream a video. */
export const streamTokenPath = (isTrial: boolean) =>
  isCloudFileOpen() && isTrial ? courseAPI.createCloudFileM3u8Token : systemAPI.createM3u8Token

export function replaceCloudFileSourceList(sources: VideoSource[]): VideoSource[] {
  for (const source of sources) source.path = replaceCloudFileUrl(source.id)
  return sources
}
