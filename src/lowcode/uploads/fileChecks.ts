import { bytesToSize } from '@/commons/formats/fileSize'
import { extensionOf, forbiddenNameChars, maxFileNameLength } from '../records/fileTypes'
import { say } from '../service/words'
import { uploadText } from './texts'

/** Returns an error message, or undefined if the file is accepted. */
export type FileCheck = (file: File) => string | undefined

/** An empty list accepts all formats. `message` replaces the default message. */
export const ofFormat =
  (extensions: readonly string[], message?: string): FileCheck =>
  ({ name }) => {
    const known = extensions.map(extension => extension.toUpperCase())
    const own = extensionOf(name)
    if (!known.length || known.includes(own)) return undefined
    return message || uploadText('noSupportedFormats', own)
  }

/** Checks the maximum size in bytes. */
export const upTo =
  (limitOf: (file: File) => number | undefined, message?: string): FileCheck =>
  file => {
    const limit = limitOf(file)
    if (!limit || file.size <= limit) return undefined
    return message || uploadText('theMaxNumOfFilesCannotExceed', bytesToSize(limit))
  }

/** Refuses a file that has been added already. */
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

/** The message of the first check that fails. */
export function refusalOf(file: File, checks: readonly FileCheck[]): string | undefined {
  for (const check of checks) {
    const refusal = check(file)
    if (refusal) return refusal
  }
  return undefined
}

/** Adds files until the limit is reached. One message tells why others were refused. */
export function takeFiles(
  files: readonly File[],
  {
    hasRoom,
    full,
    checks,
    take,
  }: {
    hasRoom: () => boolean
    /** The message if the limit is reached. */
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
