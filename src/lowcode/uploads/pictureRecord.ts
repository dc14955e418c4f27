import { appendFileQuery, getFileViewUrl, type FileRecord } from '../service/fileUrl'
import { isEmpty } from '../values/paths'

/** A picture as fields store it. Its id is "<file id>_<storage id>". */
export interface PictureRecord extends FileRecord {
  path: string
}

/** Accepts a stored file or a search result. */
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

/** Pictures with the same file id are equal, even if their storage ids differ. */
export const fileIdOf = (id: unknown) => String(id ?? '').split('_')[0]!

/** Older values store the path of a picture as its id. */
export const isPathId = (id: unknown) => String(id ?? '').includes('/')

/** Empty while the path is not known yet. */
export const pictureAddress = (picture: Partial<PictureRecord>) => {
  if (isPathId(picture.id)) return getFileViewUrl({ path: picture.id })
  return picture.path ? getFileViewUrl(picture) : ''
}
