/*
 * Lists the course files that a training class hands out, each under a title of its own, in the
 * attachment form of the training API.
 */
import type { ClassAttachment } from '../../../src/api/training'
import { attachmentType, courseFiles, type CourseFile } from '../study/courseFiles'

const attachment = (file: CourseFile, title: string): ClassAttachment => ({
  attachmentId: file.id,
  attachType: Number(attachmentType(file)),
  attachName: title,
  name: `${title}.${file.extention}`,
  extention: file.extention,
})

/** What a class hands out, one of each kind. */
export const classFiles = [
  attachment(courseFiles.notesForm, '课堂记录表'),
  attachment(courseFiles.trainee, '学员手册'),
  attachment(courseFiles.seats, '座位与分组表'),
  attachment(courseFiles.picture, '培训中心平面图'),
  attachment(courseFiles.video, '开营回顾'),
  attachment(courseFiles.audio, '晨读：写给新同事的一封信'),
  attachment(courseFiles.epub, '随身口袋书'),
  attachment(courseFiles.archive, '全部海报打包'),
]
/**
 * Takes the first four by position, so reordering classFiles changes what lessons offer.
 */
export const lessonFiles = classFiles.slice(0, 4)
