import type { FileRecord } from '../../../src/api/courseStudy'
import { knowledgeTypes, type KnowledgeType } from '../../../src/api/knowledge'
import { courseFiles } from '../study/courseFiles'

/** An office file of which only the PDF that it was turned into is ever served. */
const officeFile = (extention: string): FileRecord & { id: string } => ({
  ...courseFiles.pdf,
  id: `file-${extention}`,
  extention,
  translateId: courseFiles.pdf.id,
})

/** Packaged web pages. A new upload is turned into pages first. */
const webPackage = (id: string, translateFlag: 0 | 1) => ({ ...courseFiles.archive, id, translateFlag })

export const knowledgeFiles = {
  ...courseFiles,
  /** The first pages of a document, for those who have not subscribed to its column. */
  preview: { ...courseFiles.pdf, id: 'file-preview', path: '/media/documents/preview.pdf' },
  sheet: officeFile('xlsx'),
  /** A sheet that is shown as a web page, and one that nobody may open. */
  liveSheet: { ...officeFile('xlsx'), id: 'file-live-sheet' },
  lockedSheet: { ...officeFile('xlsx'), id: 'file-locked-sheet' },
  slides: officeFile('pptx'),
  text: officeFile('txt'),
  pages: webPackage('file-pages', 1),
  newPages: webPackage('file-new-pages', 0),
}

const { mp4, mp3, doc, pdf, excel, ppt, epub, txt, other, h5, pic } = knowledgeTypes

/** The sample file of each kind of document. */
export const fileOfType: Record<KnowledgeType, string> = {
  [mp4]: knowledgeFiles.video.id,
  [mp3]: knowledgeFiles.audio.id,
  [doc]: knowledgeFiles.word.id,
  [pdf]: knowledgeFiles.pdf.id,
  [excel]: knowledgeFiles.sheet.id,
  [ppt]: knowledgeFiles.slides.id,
  [epub]: knowledgeFiles.epub.id,
  [txt]: knowledgeFiles.text.id,
  [other]: knowledgeFiles.archive.id,
  [h5]: knowledgeFiles.pages.id,
  [pic]: knowledgeFiles.picture.id,
}

const typesByExtension: Record<string, KnowledgeType> = {
  mp4,
  mp3,
  doc,
  docx: doc,
  pdf,
  xls: excel,
  xlsx: excel,
  ppt,
  pptx: ppt,
  epub,
  txt,
  jpg: pic,
  jpeg: pic,
  png: pic,
  gif: pic,
  webp: pic,
}
export const typeOfExtension = (extension = ''): KnowledgeType =>
  typesByExtension[extension.toLowerCase()] ?? other
