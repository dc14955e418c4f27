import { kindOfExtension } from '../../../records/fileTypes'
import { appendFileQuery, type FileRecord } from '../../../service/fileUrl'

/** Converts an uploaded file to the form in which the field stores it. */
export function toFileRow(file: FileRecord) {
  const { companyId, scopeType, contentType, filename, extention, size, thumbPath, createTime } = file
  const { id, path, configId, isAuth, source } = file
  return {
    companyId,
    scopeType,
    contentType,
    filename: String(filename ?? ''),
    extention: String(extention ?? ''),
    id: String(id ?? ''),
    path: appendFileQuery({ path, configId, isAuth, source }),
    size: Number(size) || 0,
    thumbPath,
    type: kindOfExtension(extention),
    createTime: Number(createTime) || undefined,
  }
}
export type FileRow = ReturnType<typeof toFileRow>

/** A category of files: its accepted extensions and the maximum size in MB. */
interface FileClass {
  fileFormat?: readonly string[]
  fileSize?: number | string
}
export type FileFormat = Record<string, FileClass | undefined>

export const extensionsOf = (classes: FileFormat = {}) =>
  Object.values(classes).flatMap(one => one?.fileFormat ?? [])

/** The maximum size for an extension, in MB. */
export const sizeLimitOf = (classes: FileFormat = {}, extension: string) =>
  Number(
    Object.values(classes).find(one => one?.fileFormat?.some(own => own.toUpperCase() === extension))
      ?.fileSize,
  ) || undefined
