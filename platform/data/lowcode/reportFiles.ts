/*
 * Builds the sample files of the hazard reports by giving stored course media new ids and names
 * and, for some, a converted copy. The list is put together once, when the module loads, and is
 * then joined with the photos so that one array holds both.
 */
import type { RuntimeFile } from '../../../src/api/runtime'
import { courseFiles, type CourseFile } from '../study/courseFiles'
import { reportPhotos } from './reports'

/** A sample file of the hazard reports, with what its conversion makes of it. */
export interface ReportFile extends RuntimeFile {
  /** The converted copy; a film's own is its stream. */
  copy?: Pick<RuntimeFile, 'path' | 'extention' | 'contentType'>
  /** "slow" waits, runs and ends within a minute of being asked for. */
  conversion?: 'slow' | 'failed'
}

/**
 * The rest is spread last, so its fields win over those of the course file. The text sample keeps
 * the path and size of word, yet reports txt and text/plain.
 */
const sample = (
  name: string,
  filename: string,
  { path, extention, contentType, size }: CourseFile,
  rest: Partial<ReportFile> = {},
): ReportFile => ({ id: `report-${name}`, filename, path, extention, contentType, size, ...rest })

/**
 * The copy of the slow sample, not to be confused with courseFiles.pdf, the source of the first
 * one.
 */
const pdf = { path: '/media/documents/preview.pdf', extention: 'pdf', contentType: 'application/pdf' }
/**
 * Serves HTML copies only: groups.html becomes /files/converted/groups.html. The plain text copy
 * is therefore written out in full.
 */
const page = (name: string) => ({
  path: `/files/converted/${name}`,
  extention: 'html',
  contentType: 'text/html',
})
const { picture, video, audio, epub, word, seats, archive } = courseFiles

export const reportFiles: readonly ReportFile[] = [
  sample('pdf', '护栏检查手册.pdf', courseFiles.pdf),
  sample('sheet', '分组检查表.xlsx', seats, { copy: page('groups.html') }),
  sample('text', '现场记录.txt', word, {
    extention: 'txt',
    contentType: 'text/plain',
    copy: { path: '/files/converted/record.txt', extention: 'txt', contentType: 'text/plain' },
  }),
  sample('page', '劳保用品台账.html', word, {
    path: '/media/pages/stock.html',
    extention: 'html',
    contentType: 'text/html',
  }),
  sample('sound', '现场录音.mp3', audio),
  sample('film', '现场视频.mp4', video, { translateFlag: 1 }),
  sample('book', '安全读本.epub', epub),
  sample('archive', '警示标识.zip', archive),
  sample('slow', '整改方案.docx', word, { copy: pdf, conversion: 'slow' }),
  sample('broken', '旧版制度.docx', word, { conversion: 'failed' }),
  sample('picture', '松动的护栏.webp', picture),
]

/**
 * Ids stay unique across both lists, since the photos are numbered as report-photo1 to
 * report-photo10.
 */
export const sampleFiles: readonly ReportFile[] = [...reportFiles, ...reportPhotos]
