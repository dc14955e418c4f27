/*
 * Pairs each Chinese wording with its translation key, once, when the module loads. Nothing here
 * looks at the current language: `chooseRecord` hands entries on as refusals and the zoom choices
 * carry them as labels, so the choice of language is left to the code that displays them. Numbered
 * marks such as {1} stay in the text unfilled.
 */
import type { I18nText } from '../records/i18nText'

/**
 * Both arguments are strings, so swapping them would still compile: the wording comes first, then
 * the key.
 */
const text = (zhCn: string, i18nKey: string): I18nText => ({ zhCn, i18nKey })

/** What the preview and its viewers say. */
export const previewTexts = {
  pause: text('暂停', 'lkh.1058506'),
  play: text('播放', 'lkh.1058507'),
  volume: text('音量', 'lkh.1058508'),
  timesTheSpeed: text('倍速', 'lkh.202926'),
  returnToHomePage: text('返回首页', 'lkh.202927'),
  whatPage: text('第{1}页', 'lkh.202928'),
  remainingPage: text('本章还剩{1}页', 'lkh.202929'),
  directory: text('目录', 'lkh.202930'),
  fileLoading: text('文件加载中', 'lkh.202931'),
  exitFullScreen: text('退出全屏', 'lkh.202932'),
  fullScreen: text('全屏', 'lkh.202933'),
  amplification: text('放大', 'lkh.202934'),
  narrow: text('缩小', 'lkh.202935'),
  originalImageSize: text('原图尺寸', 'lkh.202936'),
  image: text('图片', 'lkh.203660'),
  noImageToUpload: text('没有图片可供下载', 'lkh.202937'),
  originalSize: text('实际大小', 'lkh.202938'),
  suitableForThePage: text('适合页面', 'lkh.202939'),
  suitableForPageSize: text('适合页宽', 'lkh.202940'),
  download: text('下载', 'lkh.203671'),
  isFirstPage: text('已经是第一页', 'lkh.1062216'),
  isLastPage: text('已经是最后一页', 'lkh.1062217'),
  reset: text('重置', 'lkh.214287628386832384'),
  getFileUrlFailed: text('获取预览地址失败', 'lkh.1058478'),
  waitingForTrans: text('文件正在等待转换，请稍后预览', 'lkh.1058479'),
  transFailed: text('文件转换失败', 'lkh.1058480'),
  waitingForPreview: text('文件正在转换中，请稍后预览', 'lkh.1058481'),
  zipIsNoPreview: text('压缩文件不支持预览', 'lkh.1058491'),
  noVideoResource: text('未找到视频源', 'lkh.1074062'),
}
