import { statSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { FileRecord } from '../../../src/api/courseStudy'

export type CourseFile = FileRecord & Required<Pick<FileRecord, 'id' | 'extention' | 'contentType'>>

const platformFolder = join(dirname(fileURLToPath(import.meta.url)), '../..')
const sizeOf = (path: string) => statSync(join(platformFolder, path), { throwIfNoEntry: false })?.size

function sampleFile(
  name: string,
  path: string,
  contentType: string,
  more: Partial<FileRecord> = {},
): CourseFile {
  const extention = path.slice(path.lastIndexOf('.') + 1)
  return { id: `file-${name}`, path, extention, contentType, size: sizeOf(path), ...more }
}

/** Short documents, each about what its name says. */
export const paper = (name: string) => sampleFile(name, `/media/documents/${name}.pdf`, 'application/pdf')
export const papers = {
  contest: paper('contest-guide'),
  expert: paper('expert-notes'),
  hazards: paper('hazard-list'),
  job: paper('job-description'),
  trainee: paper('trainee-guide'),
  startCheck: paper('start-check'),
  torque: paper('torque-notes'),
  price: paper('price-cards'),
  stock: paper('stock-chart'),
  photo: paper('photo-notes'),
  tool: paper('tool-notes'),
  poster: paper('forklift-poster'),
  door: paper('door-drawing'),
  teaching: paper('teaching-list'),
  expertRules: paper('expert-rules'),
  classNotes: paper('class-notes'),
  entryForm: paper('entry-form'),
}

/** As an office file, of which only the PDF is served. */
const asWord = (pdf: CourseFile): CourseFile => ({
  ...pdf,
  id: `${pdf.id}-docx`,
  extention: 'docx',
  translateId: pdf.id,
})

/** The sample files behind sections and attachments, by the name that those use. */
export const courseFiles = {
  video: sampleFile('video', '/media/video/lesson.mp4', 'video/mp4'),
  /** The same film for slow networks. */
  smallVideo: sampleFile('small-video', '/media/video/lesson-small.mp4', 'video/mp4'),
  audio: sampleFile('audio', '/media/audio/lesson.mp3', 'audio/mp3'),
  pdf: sampleFile('pdf', '/media/documents/handbook.pdf', 'application/pdf'),
  epub: sampleFile('epub', '/media/documents/handbook.epub', 'application/epub+zip'),
  picture: sampleFile('picture', '/media/picture-1500x1000.webp', 'image/webp'),
  scorm: sampleFile('scorm', '/media/scorm.zip', 'application/zip'),
  /** Office files are shown as the PDF that they were turned into, sheets as a web page. */
  word: sampleFile('word', '/media/documents/checklist.docx', 'application/msword', {
    translateId: papers.startCheck.id,
  }),
  seats: sampleFile('seats', '/media/documents/groups.xlsx', 'application/vnd.ms-excel', {
    translateId: 'file-seats-page',
  }),
  seatsPage: sampleFile('seats-page', '/files/converted/groups.html', 'text/html'),
  ...papers,
  notesForm: asWord(papers.classNotes),
  entryWord: asWord(papers.entryForm),
  archive: sampleFile('archive', '/media/documents/posters.zip', 'application/zip'),
} satisfies Record<string, CourseFile>

/** How the course service numbers the kinds of attachments. */
const typeCodes: Record<string, string> = {
  docx: '1',
  xlsx: '1',
  pdf: '1',
  webp: '2',
  zip: '4',
  mp3: '5',
  mp4: '6',
  epub: '7',
}
export const attachmentType = ({ extention }: CourseFile) => typeCodes[extention] ?? '10'
