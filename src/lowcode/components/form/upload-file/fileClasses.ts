/*
 * Turns a flat list of extensions into groups, where several file kinds can share one group.
 */
import type { FileClass } from '../../../records/dataFields'
import { kindOfExtension, type FileKind } from '../../../records/fileTypes'

const classes: Record<FileKind, string> = {
  doc: 'doc',
  excel: 'doc',
  ebook: 'doc',
  image: 'pic',
  audio: 'audioVideo',
  video: 'audioVideo',
  zip: 'zip',
}

/** Groups accepted extensions by category, all with the same maximum size. */
export function classesOf(extensions: readonly string[], fileSize?: number) {
  const found: Record<string, FileClass> = {}
  for (const extension of extensions) {
    const kind = kindOfExtension(extension)
    // Creates a group on first use and then pushes into its stored array. Extensions of unknown
    // kind go to 'other'.
    const { fileFormat = [] } = (found[kind ? classes[kind] : 'other'] ??= { fileSize, fileFormat: [] })
    fileFormat.push(extension.toUpperCase())
  }
  return found
}
