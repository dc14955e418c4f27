import type { UploadedFile } from '@/api/records'
import { isCloudFileOpen, markedPath } from '../addresses/files'
import { decrypt } from '../cipher'
import type { UploadProgress } from './answers'

/** An uploaded file and its type. Save its paths in records, and show them by `fileAddress`: they are decrypted already. */
export interface UploadedMedia extends UploadedFile {
  typeForFE: 'image' | 'video' | 'file'
}

declare module '../rootView' {
  /** The upload component reports its progress to the whole client, as the editor may have been opened meanwhile. */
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

/** Converts an upload's response. One that was converted already is returned unchanged. */
export function toMedia(file: UploadedFile & { typeForFE?: never }): UploadedMedia {
  const typeForFE = kindOf(file)
  const isCloud = isCloudFileOpen()
  // Videos may have encrypted paths without cloud storage, too. Encrypted text never contains a dot.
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
