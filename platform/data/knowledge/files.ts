import type { FileRecord } from '../../../src/api/courseStudy'
import { knowledgeTypes, type KnowledgeType } from '../../../src/api/knowledge'
import { courseFiles, paper } from '../study/courseFiles'

/** An office file of which only the PDF that it was turned into is ever served. */
const officeFile = (extention: string): FileRecord & { id: string } => ({
  ...courseFiles.pdf,
  id: `file-${extention}`,
  extention,
  translateId: courseFiles.pdf.id,
})

/** What members shared, by the document's name. */
const shared = (name: string, extention: string): FileRecord & { id: string } => {
  const pdf = paper(name)
  return extention === 'pdf' ? pdf : { ...pdf, id: `${pdf.id}-${extention}`, extention, translateId: pdf.id }
}
export const sharedFiles: Record<string, FileRecord & { id: string }> = {
  员工手册: shared('staff-guide', 'pdf'),
  年假与调休说明: shared('leave-guide', 'pdf'),
  体检与商业保险指南: shared('welfare-guide', 'pdf'),
  伺服报警代码速查: shared('alarm-codes', 'pdf'),
  高空作业防护要点: shared('working-high', 'pdf'),
  车间安全检查表: shared('shop-floor-check', 'xlsx'),
  叉车每日检查表: shared('forklift-check', 'xlsx'),
  消防器材检查表: shared('fire-check', 'xlsx'),
  冷库温度记录表: shared('cold-store-log', 'xlsx'),
  项目复盘模板: shared('project-review', 'docx'),
  客户访谈提纲: shared('interview-guide', 'docx'),
  内审员工作底稿: shared('audit-draft', 'docx'),
  数据分级对照表: shared('data-classes', 'docx'),
  液压站漏油处理: shared('oil-leak', 'docx'),
  循环取货路线说明: shared('pick-up-route', 'docx'),
  周报模板: shared('weekly-report', 'docx'),
  仓库盘点步骤: shared('stock-steps', 'txt'),
  轴承加油周期表: shared('greasing-plan', 'txt'),
  品牌视觉规范: shared('brand-guide', 'pptx'),
  密码设置与更换: shared('password-guide', 'pptx'),
  空压机节能改造案例: shared('compressor-case', 'pptx'),
  南区交付项目复盘: shared('south-review', 'pptx'),
  缺陷柏拉图: shared('defect-chart', 'xlsx'),
  立项演示模板: shared('pitch-slides', 'pptx'),
}

/** Packaged web pages. A new upload is turned into pages first. */
const webPackage = (id: string, translateFlag: 0 | 1) => ({ ...courseFiles.archive, id, translateFlag })

export const knowledgeFiles = {
  ...courseFiles,
  /** The first pages of a document, for those who have not subscribed to its column. */
  preview: { ...courseFiles.pdf, id: 'file-preview', path: '/media/documents/teaching-preview.pdf' },
  sheet: officeFile('xlsx'),
  /** A sheet that is shown as a web page, and one that nobody may open. */
  liveSheet: { ...officeFile('xlsx'), id: 'file-live-sheet' },
  lockedSheet: { ...officeFile('xlsx'), id: 'file-locked-sheet' },
  slides: officeFile('pptx'),
  text: officeFile('txt'),
  pages: webPackage('file-pages', 1),
  newPages: webPackage('file-new-pages', 0),
}

/** Every sample file of the platform; of office files also the PDF. */
export const storedFile = (id?: string): (FileRecord & { id: string }) | undefined =>
  [...Object.values(knowledgeFiles), ...Object.values(sharedFiles)].find(file => file.id === id) ??
  Object.values(sharedFiles)
    .filter(({ translateId }) => translateId && translateId === id)
    .map(({ translateId, ...file }) => ({ ...file, id: translateId!, extention: 'pdf' }))[0]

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
