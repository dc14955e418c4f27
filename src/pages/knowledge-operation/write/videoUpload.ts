import { openPicker } from '@/commons/media/picker'
import type { UploadedMedia } from '@/commons/media/uploadedMedia'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { newestOnly } from '@/commons/utils/calls'
import type { VideoCover } from '@/store/knowledgeOperation/state'
import { coverOfVideo } from './framesOf'

const commit: typeof rootVm.$store.commit = (type, ...value) => rootVm.$store.commit(type, ...value)

/** What arrives for a post that was given up must not land in the next one. */
const turns = newestOnly()

/** A film may be on its way before the page of its post opens. */
let isUnderWay = false

/** Forgets the video of a post, whether or not it is up. */
export function dropVideo() {
  turns.begin()
  isUnderWay = false
  commit('knowledgeOperation/SET_VIDEO_INFO', {})
  commit('knowledgeOperation/SET_VIDEO_COVER', {})
  commit('knowledgeOperation/SET_PROCESSING', true)
  commit('knowledgeOperation/SET_UPLOAD_FAIL', false)
  commit('knowledgeOperation/SET_UPLOAD_PROGRESS', undefined)
}

/** The film's own picture, unless the member has chosen another meanwhile. */
function take(cover: UploadedMedia) {
  const { uploadVideo, articleData } = rootVm.$store.state.knowledgeOperation
  // A cover picture without its video is what a failed upload leaves.
  if (!uploadVideo.path) return commit('knowledgeOperation/SET_UPLOAD_FAIL', true)
  if (articleData.videoCover.coverType) return
  commit('knowledgeOperation/SET_VIDEO_COVER', cover)
  commit('knowledgeOperation/SET_PROCESSING', false)
}

function makeCover(film: Partial<UploadedMedia>, isWanted: () => boolean) {
  coverOfVideo(film)
    .then(cover => isWanted() && take(cover))
    .catch(error => console.log('cover:', error))
}

/** Puts a film that was kept on the page, unless a newer one is there or on its way. Without a cover it gets its own picture. */
export function showVideo(film: Partial<UploadedMedia>, cover: VideoCover) {
  const shown = () => rootVm.$store.state.knowledgeOperation.uploadVideo.path
  if (isUnderWay || (shown() ?? film.path) !== film.path) return
  commit('knowledgeOperation/SET_VIDEO_INFO', film)
  commit('knowledgeOperation/SET_VIDEO_COVER', cover)
  commit('knowledgeOperation/SET_PROCESSING', !cover.path)
  if (film.path && !cover.path) makeCover(film, () => shown() === film.path)
}

/** Lets the member pick a short video, and follows its upload whatever page is open. `started`: it is on its way. */
export function startVideoUpload(started: () => void) {
  dropVideo()
  const isWanted = turns.begin()
  const recordVideoOption = {
    isFrontCamera: false,
    flipCamera: true,
    lowerRecordTimeLimit: '3',
    upperRecordTimeLimit: '300',
    abortRecord: false,
    message: '',
  }
  openPicker(
    [
      {
        type: 'video',
        isLong: false,
        onlyAlbumVideo: true,
        videoNeedProgress: true,
        keepRecordVideo: true,
        recordVideoOption,
      },
    ],
    answer => {
      if (!isWanted()) return
      isUnderWay = answer.state === 'started' || answer.state === 'progress'
      // The page shows how far it is; nothing needs to wait for it.
      if (isUnderWay) rootVm.loaded = false
      if (answer.state === 'started') started()
      if (answer.state === 'progress') commit('knowledgeOperation/SET_UPLOAD_PROGRESS', answer.progress)
      if (answer.state === 'failed') commit('knowledgeOperation/SET_UPLOAD_FAIL', true)
      for (const media of answer.state === 'uploaded' ? answer.files : []) {
        if (media.typeForFE === 'image') take(media)
        if (media.typeForFE !== 'video') continue
        commit('knowledgeOperation/SET_VIDEO_INFO', media)
        if (!hasShell()) makeCover(media, isWanted)
      }
    },
    true,
  )
}
