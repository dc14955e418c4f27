/** What an attachment is looked at with. Nothing for archives and unknown files. */
export type AttachmentKind = 'document' | 'picture' | 'audio' | 'video' | 'book'

/** Sheets come as the web page that they were turned into. */
export const isSheetPage = (extension: string) => /xls|htm/.test(extension)

const kindsByCode: Record<string, AttachmentKind | undefined> = {
  1: 'document',
  2: 'picture',
  5: 'audio',
  6: 'video',
  7: 'book',
}

const extensions: Record<AttachmentKind, RegExp> = {
  document: /^(docx?|xlsx?|pptx?|txt|pdf)$/,
  picture: /^(jpe?g|png|gif|webp)$/,
  audio: /^mp3$/,
  video: /^mp4$/,
  book: /^epub$/,
}

export const kindOfFile = (extension: string): AttachmentKind | undefined =>
  (Object.keys(extensions) as AttachmentKind[]).find(kind => extensions[kind].test(extension.toLowerCase()))

/** By the type's number; some records say the file's extension in its place. */
export const kindOfAttachment = (type = ''): AttachmentKind | undefined =>
  kindsByCode[type] ?? kindOfFile(type)
