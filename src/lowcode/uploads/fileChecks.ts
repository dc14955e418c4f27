import { bytesToSize } from '@/commons/formats/fileSize'
import { extensionOf, forbiddenNameChars, maxFileNameLength } from '../records/fileTypes'
import { say } from '../service/words'
import { uploadText } from './texts'

/** Says why a file cannot be taken; nothing when it can. */
export type FileCheck = (file: File) => string | undefined

/** Without formats any file will do. A field's own message may be missing. */
export const ofFormat =
  (extensions: readonly string[], message?: string): FileCheck =>
  ({ name }) => {
    const known = extensions.map(extension => extension.toUpperCase())
    const own = extensionOf(name)
    if (!known.length || known.includes(own)) return undefined
    return message || uploadText('noSupportedFormats', own)
  }

/** A file may be as large as its limit, in bytes. */
export const upTo =
  (limitOf: (file: File) => number | undefined, message?: string): FileCheck =>
  file => {
    const limit = limitOf(file)
    if (!limit || file.size <= limit) return undefined
    return message || uploadText('theMaxNumOfFilesCannotExceed', bytesToSize(limit))
  }

/** The same file twice would be a mistake. */
export const notAmong =
  (held: () => readonly { name?: string; size?: number }[]): FileCheck =>
  ({ name, size }) =>
    held().some(other => other.name === name && Number(other.size) === size)
      ? uploadText('isExisting', name)
      : undefined

export const notEmpty: FileCheck = ({ size }) => (size ? undefined : uploadText('forbidUploadEmptyFile'))

export const plainName: FileCheck = ({ name }) =>
  forbiddenNameChars.some(letter => name.includes(letter))
    ? uploadText('cannotContainSpecialChart')
    : undefined

export const shortName: FileCheck = ({ name }) =>
  name.length > maxFileNameLength ? uploadText('filenameIsTooLong', maxFileNameLength) : undefined

/** What the first failing check says. */
export function refusalOf(file: File, checks: readonly FileCheck[]): string | undefined {
  for (const check of checks) {
    const refusal = check(file)
    if (refusal) return refusal
  }
  return undefined
}

/** Takes the files of one choice as far as there is room, and says at once why others were refused. */
export function takeFiles(
  files: readonly File[],
  {
    hasRoom,
    full,
    checks,
    take,
  }: {
    hasRoom: () => boolean
    /** What is said when there is no room. */
    full: string
    checks: readonly FileCheck[]
    take: (file: File) => void
  },
) {
  const refusals = new Set<string>()
  for (const file of files) {
    if (!hasRoom()) {
      refusals.add(full)
      break
    }
    const refusal = refusalOf(file, checks)
    if (refusal) refusals.add(refusal)
    else take(file)
  }
  say([...refusals].join('\n'), { type: 'warning' })
}
