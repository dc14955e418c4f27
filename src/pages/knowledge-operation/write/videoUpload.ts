import { openPicker } from '@/commons/media/picker'
import type { UploadedMedia } from '@/commons/media/uploadedMedia'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { newestOnly } from '@/commons/utils/calls'
import { coverOfVideo } from './framesOf'

const commit: typeof rootVm.$store.commit = (type, ...value) => rootVm.$store.commit(type, ...value)

/** What arrives for a post that was given up must not land in the next one. */
const turns = newestOnly()

/** Forgets the video of a post, whether or not it is up. */
export function dropVideo() {
  turns.begin()
  commit('knowledgeOperation/SET_VIDEO_INFO', {})
  commit('knowledgeOperation/SET_VIDEO_COVER', {})
  commit('knowledgeOperation/SET_PROCESSING', true)
  commit('knowledgeOperation/SET_UPLOAD_FAIL', false)
  commit('knowledgeOperation/SET_UPLOAD_PROGRESS', undefined)
}

function take(cover: UploadedMedia) {
  // A cover picture without its video is what a failed upload leaves.
  if (!rootVm.$store.state.knowledgeOperation.uploadVideo.path)
    return commit('knowledgeOperation/SET_UPLOAD_FAIL', true)
  commit('knowledgeOperation/SET_VIDEO_COVER', cover)
  commit('knowledgeOperation/SET_PROCESSING', false)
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
      // The page shows how far it is; nothing needs to wait for it.
      if (answer.state === 'started' || answer.state === 'progress') rootVm.loaded = false
      if (answer.state === 'started') started()
      if (answer.state === 'progress') commit('knowledgeOperation/SET_UPLOAD_PROGRESS', answer.progress)
      if (answer.state === 'failed') commit('knowledgeOperation/SET_UPLOAD_FAIL', true)
      for (const media of answer.state === 'uploaded' ? answer.files : []) {
        if (media.typeForFE === 'image') take(media)
        if (media.typeForFE !== 'video') continue
        commit('knowledgeOperation/SET_VIDEO_INFO', media)
        if (!hasShell())
          coverOfVideo(media)
            .then(cover => isWanted() && take(cover))
            .catch(error => console.log('cover:', error))
      }
    },
    true,
  )
}
