import { appendFileQuery, getFileViewUrl, type FileRecord } from '../service/fileUrl'
import { isEmpty } from '../values/paths'

/** A picture as fields keep it. Its id is that of its file, with the storage behind it. */
export interface PictureRecord extends FileRecord {
  path: string
}

/** Of a stored file, or of what a lookup tells of one. */
export function toPictureRecord(file: FileRecord): PictureRecord {
  const { configId, isAuth, source, url, thumbPath, path, filename, extention, contentType, size } = file
  const id = String(file.businessId ?? file.id ?? '')
  return {
    id: id.includes('_') ? id : `${id}_${isEmpty(configId) ? 0 : configId}`,
    path: appendFileQuery({ path: url || thumbPath || path, configId, isAuth, source }),
    filename,
    extention,
    contentType,
    size,
  }
}

/** Two pictures are the same if their files are. */
export const fileIdOf = (id: unknown) => String(id ?? '').split('_')[0]!

/** Older values have the path of a picture for its id. */
export const isPathId = (id: unknown) => String(id ?? '').includes('/')

/** Nothing while its path is not known yet. */
export const pictureAddress = (picture: Partial<PictureRecord>) => {
  if (isPathId(picture.id)) return getFileViewUrl({ path: picture.id })
  return picture.path ? getFileViewUrl(picture) : ''
}
