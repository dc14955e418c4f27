/*
 * Builds a list of named operations, each of which calls a handler of the phone shell with fixed
 * sample data and resolves to the words to show. Addresses and sample files are put together once,
 * when the module loads, and shared by the entries. A run that fails rejects: some calls go
 * through `naming`, which puts words in front of the error, while the rest pass the handler's own
 * error on.
 */
import { homeAPI } from '@/api/home'
import { profileAPI } from '@/api/profile'
import { keepCopy } from '@/commons/device/keepCopy'
import { serviceAddress } from '@/commons/addresses/addresses'
import { callHandler } from '@/commons/bridge'
import { toast } from '@/commons/feedback/toast'
import { isIOS } from '@/commons/utils/env'
import { sampleWatermark } from './sampleWatermark'

/** A handler of the phone shell, called with sample values. The returned words are shown. */
interface Operation {
  name: string
  run(): Promise<string>
}

const samples = {
  pdf: { filePath: 'storage/emulated/0/DCIM/Camera/pdf_test.pdf', sectionName: 'test' },
  epub: { filePath: 'storage/emulated/0/DCIM/Camera/epub_test.epub', userId: '', fileId: '' },
  video: 'storage/emulated/0/DCIM/Camera/video_test.mp4',
  picture: '/media/picture-1500x1000.webp',
  folder: isIOS
    ? 'file:///var/mobile/Containers/Data/Application/sample/Documents/'
    : 'file:///storage/emulated/0/Android/data/com.example.learning.test/',
}

/**
 * A string stays as it is and anything else becomes JSON. A missing answer turns into an empty
 * string first, so it shows as two quotation marks and not as the word undefined.
 */
const text = (answer: unknown) => (typeof answer === 'string' ? answer : JSON.stringify(answer ?? ''))

/** Says what failed in front of the error. */
const naming = <T>(words: string, call: Promise<T>) =>
  call.catch((error: unknown) =>
    Promise.reject(new Error(words + text(error instanceof Error ? error.message : error))),
  )

const uploads = {
  photo: { url: serviceAddress(homeAPI.homeImgUpload_URL), url_ios: serviceAddress(profileAPI.uploadPhoto) },
  transform: serviceAddress(profileAPI.uploadVideoWithTransform),
}
const keyurl = `${uploads.transform}?fileKey=`
/**
 * The spread adds both `url` and `url_ios`, so the picture's addresses lie beside the one for the
 * video.
 */
const cover = { localIndexPath: samples.video, ...uploads.photo, uploadVideoWithTransform: uploads.transform }

/**
 * Works in two steps, for the document and then for the watermark. If the first call rejects,
 * neither the toast nor the second call happens.
 */
async function openReader(handler: 'openPDF' | 'openEpub', words: string) {
  await naming(words, callHandler(handler, handler === 'openPDF' ? samples.pdf : samples.epub))
  toast('预览成功')
  await naming('PDF失败', callHandler('setWaterMaskPath', 'examples'))
  return '显示水印成功'
}

async function drawPicture() {
  const image = Object.assign(new Image(), { src: samples.picture })
  // Waits until the picture is loaded and decoded; before that its natural width and height could
  // still be 0. A picture that cannot be loaded rejects here.
  await image.decode()
  const canvas = Object.assign(document.createElement('canvas'), {
    width: image.naturalWidth,
    height: image.naturalHeight,
  })
  // The size has to be set before this, because setting the width or height of a canvas clears it.
  canvas.getContext('2d')!.drawImage(image, 0, 0)
  return canvas
}

export const operations: Operation[] = [
  {
    name: 'getFileOrDirectoryEntry',
    run: async () => {
      const words = '获取系统目录/文件的操作实例'
      // A success reads as the words, a colon and the answer; a failure as the words, `~error` and
      // the message.
      return `${words}:${text(await naming(`${words}~error`, callHandler('getFileOrDirectoryEntry', samples.folder)))}`
    },
  },
  { name: 'openPDF', run: () => openReader('openPDF', 'PDF失败') },
  { name: 'openEpub', run: () => openReader('openEpub', 'Epub失败') },
  {
    name: 'setWaterMask',
    run: async () => {
      // The copy is kept as JSON text, while the handler gets the record itself.
      keepCopy('COURSE_WATERMAKING', JSON.stringify(sampleWatermark))
      await callHandler('setWaterMask', { waterbean: sampleWatermark, backendurl: '' })
      return '设置成功'
    },
  },
  {
    name: 'openMedia',
    run: async () => {
      // Only the photo entry has a `url_ios` as well, from the spread; the others have a single
      // `url`.
      const items = [
        { type: 'photo', num: 5, mode: 'multiple', ...uploads.photo, keyurl },
        { type: 'file', num: 2, url: serviceAddress(profileAPI.uploadFileWithCut), keyurl },
        { type: 'video', num: 5, mode: 'multiple', requiredTransform: true, url: uploads.transform, keyurl },
      ]
      return `打开成功${text(await callHandler('openMedia', items))}`
    },
  },
  {
    name: 'openShortVideo',
    run: async () => {
      const videoParams = { type: 'video', num: 2, isLong: true, url: serviceAddress(profileAPI.uploadVideo) }
      const { url: picUrlAnd, url_ios: picUrlIOS } = uploads.photo
      return `打开成功${text(await callHandler('openShortVideo', { videoParams, picUrlAnd, picUrlIOS }))}`
    },
  },
  {
    name: 'chooseVideoCover',
    run: async () => `打开成功${text(await callHandler('chooseVideoCover', cover))}`,
  },
  {
    name: 'deleteShortVideo',
    run: async () => {
      // The cover is chosen before the question is asked, so a failure here ends the run with
      // nothing deleted.
      toast(`选择封面${text(await callHandler('chooseVideoCover', { localIndexPath: samples.video }))}`)
      const question = { message: '删除视频？', cancleBtnText: '取消', confirmBtnText: '确定' }
      const answer = await naming('原生弹窗打开失败:', callHandler('appPopupView', question))
      // Only the exact string `confirm` goes on to delete. Any other answer, a missing one too,
      // ends here and is shown.
      if (answer !== 'confirm') return `原生弹窗点取消:${text(answer)}`
      await callHandler('deleteShortVideo')
      return '删除成功'
    },
  },
  {
    name: 'saveImageDataToLibrary',
    run: async () => `成功${text(await callHandler('saveImageDataToLibrary', await drawPicture()))}`,
  },
]
