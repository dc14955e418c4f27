import type { UploadedFile } from '@/api/records'
import { decrypt } from '@/commons/cipher'
import { isCloudFileOpen } from '@/commons/addresses/files'
import type { UploadProgress } from '@/commons/media/answers'

/** An uploaded file that says what it is; the path of a picture or video is readable. */
export interface UploadedMedia extends UploadedFile {
  typeForFE: 'image' | 'video' | 'file'
}

declare module '@/commons/rootView' {
  /** The upload widget tells the whole client how an upload goes: an editor may have opened meanwhile. */
  interface AppEvents {
    'start-upload': boolean
    'upload-video': UploadProgress
    'upload-fail': boolean
    'upload-img-success': UploadedMedia
    'upload-video-success': UploadedMedia
  }
}

function kindOf({ filename = '', contentType = '' }: UploadedFile): UploadedMedia['typeForFE'] {
  if (/\.(jpe?g|png|gif)$/i.test(filename) || contentType.startsWith('image/')) return 'image'
  return /\.mp4$/i.test(filename) || contentType.startsWith('video/') ? 'video' : 'file'
}

/** Video paths may come enciphered without cloud storage too. */
function readablePath({ path }: UploadedFile, kind: UploadedMedia['typeForFE']) {
  if (kind === 'image') return isCloudFileOpen() ? decrypt(path) : path
  return kind === 'file' || /\.\w+$/.test(path) ? path : decrypt(path)
}

export function toMedia(file: UploadedFile): UploadedMedia {
  const typeForFE = kindOf(file)
  return { ...file, path: readablePath(file, typeForFE), typeForFE }
}
