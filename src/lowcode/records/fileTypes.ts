/** Extensions are in upper case. */

const list = (extensions: string): readonly string[] => extensions.split(' ')

/**
 * Used for the viewer, the category, the accepted extensions and the cover, so a new film type
 * needs adding only once here. Separate the entries by exactly one space: `list` would turn a
 * double space into an empty extension, which a missing extension would then match.
 */
const films = 'MP4 MPG MPEG MPE AVI RM 3GP RMVB WMV MOV MKV H5 SCORM1.2 M4V FLV'

/** Decides which viewer opens a file. */
export const fileKindGroups = {
  doc: list('DOC DOCX PPT PPTX PDF TXT TEXT'),
  excel: list('XLS XLSX CSV HTML'),
  audio: list('MP3'),
  video: list(films),
  image: list('JPG JPEG PNG WEBP'),
  zip: list('RAR ZIP'),
  ebook: list('EPUB'),
}
export type FileKind = keyof typeof fileKindGroups

/** The extensions for each category of the file service. */
export const fileCategoryExtensions: Readonly<Record<number, readonly string[]>> = {
  1: list('DOC DOCX PPT PPTX PDF TXT TEXT XLS XLSX CSV'),
  2: list('JPG JPEG PNG'),
  4: list('RAR ZIP'),
  5: list('MP3'),
  6: list(films),
  7: list('EPUB'),
}

/**
 * Written out separately from the groups above, so an extension added to a group isn't accepted
 * until it is added here as well. RAR and ZIP, for example, have a viewer kind but are not in this
 * list.
 */
export const acceptedFileExtensions = list(
  `DOC DOCX PPT PPTX XLS XLSX PDF TXT TEXT CSV JPG JPEG PNG WEBP HTML EPUB MP3 ${films}`,
)

/** File types that share a cover picture. */
export const fileCoverGroups = {
  doc: list('DOC DOCX'),
  epub: list('EPUB'),
  excel: list('XLS XLSX CSV'),
  jpg: list('JPG JPEG PNG WEBP GIF'),
  mp3: list('MP3'),
  mp4: list(films),
  pdf: list('PDF'),
  ppt: list('PPT PPTX'),
  txt: list('TXT TEXT'),
  zip: list('RAR ZIP'),
}
export type FileCover = keyof typeof fileCoverGroups

/**
 * Keys must be in upper case, because `acceptOf` converts extensions before the lookup. An
 * extension without an entry is passed on with a dot, and equal types are merged: JPG, JPEG and
 * CSV together give "image/jpeg,.csv".
 */
export const fileMimeTypes: Readonly<Record<string, string>> = {
  ZIP: 'application/x-zip-compressed',
  RAR: 'application/x-rar',
  XLS: 'application/vnd.ms-excel',
  XLSX: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  DOC: 'application/msword',
  DOCX: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  PPT: 'application/vnd.ms-powerpoint',
  PPTX: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  PDF: 'application/pdf',
  TXT: 'text/plain',
  TEXT: 'text/plain',
  EPUB: 'application/epub+zip',
  JPG: 'image/jpeg',
  JPEG: 'image/jpeg',
  PNG: 'image/png',
  BMP: 'image/bmp',
  GIF: 'image/gif',
  MP3: 'audio/mpeg',
  MP4: 'video/mp4',
  MPG: 'video/mpeg',
  MPEG: 'video/mpeg',
  MPE: 'video/mpeg',
  AVI: 'video/avi',
  RM: 'application/vnd.rn-realmedia',
  RMVB: 'application/vnd.rn-realmedia',
  '3GP': 'video/3gpp',
  WMV: 'video/x-ms-wmv',
  MOV: 'video/quicktime',
  MKV: 'video/x-matroska',
  M4V: 'video/x-m4v',
  FLV: 'video/x-flv',
}

/**
 * In bytes, with steps of 1024: one MB is 1048576.
 */
export const fileSizeUnits = { KB: 1024, MB: 1024 ** 2, GB: 1024 ** 3 }

/** Includes the extension. */
export const maxFileNameLength = 200
export const forbiddenNameChars = ['[', ']', ',']

/** The extension in upper case. */
export const extensionOf = (fileName: string) => fileName.split('.').at(-1)!.toUpperCase()

/**
 * Groups are tried in the order in which they are written, so if an extension were in two of them,
 * the earlier one would win.
 */
const groupOf = <K extends string>(groups: Record<K, readonly string[]>, extension: unknown) => {
  // Null and undefined become an empty text, which is in no group. Case doesn't matter, but a
  // leading dot does: "pdf" is found, ".pdf" is not.
  const wanted = String(extension ?? '').toUpperCase()
  return (Object.keys(groups) as K[]).find(name => groups[name].includes(wanted))
}

/**
 * Undefined if no viewer fits, as for "gif", which does have a cover.
 */
export const kindOfExtension = (extension: unknown): FileKind | undefined =>
  groupOf(fileKindGroups, extension)
/**
 * Finer than the viewer kinds: "pptx" has the kind "doc" but the cover "ppt".
 */
export const coverOfExtension = (extension: unknown): FileCover | undefined =>
  groupOf(fileCoverGroups, extension)

/**
 * The `accept` attribute for file inputs. With content types for pictures, iPhones convert theirs to a format that
 * others can show.
 */
export const acceptOf = (extensions: readonly string[]) =>
  [
    ...new Set(
      extensions.map(extension => fileMimeTypes[extension.toUpperCase()] ?? `.${extension.toLowerCase()}`),
    ),
  ].join()
