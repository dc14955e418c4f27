import { getKnowledgeType } from '@/commons/addresses/files'

/** What can be opened in the client, by the kind of an attachment: document, picture, sound, film, e-book. */
export const H5CanPreviewType = [1, 2, 5, 6, 7]
export const pictureKind = 2
export const documentKind = 1

const extensions: [code: number, extensions: string][] = [
  [0, 'mp4'],
  [1, 'mp3'],
  [2, 'doc docx'],
  [3, 'pdf'],
  [4, 'xls xlsx'],
  [5, 'ppt pptx'],
  [6, 'epub'],
  [7, 'txt'],
  [10, 'jpg jpeg png webp'],
]
const archive = 9

export const extensionOf = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase()

/** The picture of a file, by its extension. */
export function getPath(extension = ''): string {
  const known = extensions.find(([, some]) => some.split(' ').includes(extension.toLowerCase()))
  return getKnowledgeType(known?.[0] ?? archive)
}
