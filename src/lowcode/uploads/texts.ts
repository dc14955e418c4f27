/*
 * Holds the messages of the upload code as pairs of Chinese text and translation key, and turns a
 * name into the text to show. The placeholder is filled after `getI18nText` has returned, so a
 * translation must contain {1} too, or the value is lost.
 */
import type { I18nText } from '../records/i18nText'
import { getI18nText } from '../texts'

const text = (zhCn: string, i18nKey: string): I18nText => ({ zhCn, i18nKey })

/**
 * The keys are also the type of the names that `uploadText` takes, so renaming one breaks its
 * callers at compile time. Only the first {1} of a text is replaced. The value goes in through a
 * function because a file name may contain "$&", which a plain replacement string would expand.
 */
export const uploadTexts = {
  cannotContainSpecialChart: text('文件名不能包含特殊字符', 'lkh.client.files.specialCharacters'),
  filenameIsTooLong: text('文件名过长，最大支持 {1} 字符', 'lkh.client.files.nameTooLong'),
  countLimit: text('最多可上传 {1} 个文件!', 'lkh.client.files.countLimit'),
  isExisting: text('【{1}】已在列表中，请勿重复添加！', 'lkh.client.files.isExisting'),
  forbidUploadEmptyFile: text('不支持上传空文件', 'lkh.client.files.emptyFile'),
  noSupportedFormats: text('不支持 {1} 格式的文件', 'lkh.client.files.noSupportedFormat'),
  theMaxNumOfFilesCannotExceed: text('文件最大不能超过 {1}', 'lkh.client.files.maxSize'),
  previewIsForbidUpload: text('预览端不支持上传文件', 'lkh.client.files.noUploadInPreview'),
  pleaseSelectPictures: text('请选择图片', 'lkh.client.files.choosePictures'),
  addPicture: text('添加图片', 'lkh.client.files.addPicture'),
  addFile: text('添加文件', 'lkh.client.files.addFile'),
  reUpload: text('重新上传', 'lkh.client.files.chooseAgain'),
  cuttingRatio: text('裁剪比例：', 'lkh.client.files.ratio'),
  supportedFormats: text('支持格式：{1}', 'lkh.client.files.formats'),
  imageSizeLimit: text('图片大小限制：{1}', 'lkh.client.files.pictureSize'),
  movePicturesToSelect: text('图片通过移动、缩放选择适合的区域', 'lkh.client.files.moveToSelect'),
  theCustom: text('自定义', 'lkh.client.files.customRatio'),
  uploadAgain: text('重新上传', 'lkh.client.files.uploadAgain'),
  stillUploading: text('文件还在上传，请稍候再提交', 'lkh.client.files.stillUploading'),
  notUploaded: text('有文件没有上传成功，请重试或删除', 'lkh.client.files.notUploaded'),
}

/** One of these texts, with its placeholder filled. */
export const uploadText = (name: keyof typeof uploadTexts, value: string | number = '') =>
  getI18nText(uploadTexts[name]).replace('{1}', () => String(value))
