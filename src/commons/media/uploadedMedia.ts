import type { UploadedFile } from '@/api/records'
import { isCloudFileOpen, markedPath } from '../addresses/files'
import { decrypt } from '../cipher'
import type { UploadProgress } from './answers'

/**
 * A file that a member has uploaded, and what it is. Its paths are those that records keep, and `fileAddress` shows:
 * they were deciphered when the upload was answered.
 */
export interface UploadedMedia extends UploadedFile {
  typeForFE: 'image' | 'video' | 'file'
}

declare module '../rootView' {
  /** The upload widget tells the whole client how an upload goes: an editor may have opened meanwhile. */
  interface AppEvents {
    'start-upload': boolean
    'upload-video': UploadProgress
    'upload-fail': boolean
    'upload-img-success': UploadedMedia
    'upload-video-success': UploadedMedia
  }
}

function kindOf({
  filename = '',
  contentType = '',
  uploadReource,
}: UploadedFile): UploadedMedia['typeForFE'] {
  if (uploadReource) return uploadReource === 'video' ? 'video' : 'image'
  if (/\.(jpe?g|png|gif)$/i.test(filename) || contentType.startsWith('image/')) return 'image'
  return /\.mp4$/i.test(filename) || contentType.startsWith('video/') ? 'video' : 'file'
}

/** Reads an upload's answer. What was read once is not taken again. */
export function toMedia(file: UploadedFile & { typeForFE?: never }): UploadedMedia {
  const typeForFE = kindOf(file)
  const isCloud = isCloudFileOpen()
  // Paths of videos may come enciphered without cloud storage, too. No cipher text has a dot.
  const readable = (path: string) =>
    (isCloud || typeForFE === 'video') && !path.includes('.') ? decrypt(path) : path
  const kept = (path: string) =>
    isCloud ? markedPath({ url: readable(path), configId: file.configId }) : readable(path)
  const { path, thumbnailPath, ...rest } = file
  return {
    ...rest,
    path: kept(path),
    ...(thumbnailPath && { thumbnailPath: kept(thumbnailPath) }),
    typeForFE,
  }
}
