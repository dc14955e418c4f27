import { homeAPI } from '@/api/home'
import { profileAPI } from '@/api/profile'
import { systemAPI } from '@/api/system'
import { serviceAddress } from '../addresses/addresses'
import { rootVm } from '../rootView'
import { exec } from '../shell/exec'
import { shell } from '../shell/host'
import { isIOS } from '../utils/env'
import type { PluginContext, PluginTable } from './types'

/** Options of the shell's recorder. Limits are in seconds. */
export interface RecordOption {
  isFrontCamera?: boolean
  flipCamera?: boolean
  quality?: number
  message?: string
  lowerRecordTimeLimit?: number | string
  upperRecordTimeLimit?: number | string
  abortRecord?: boolean
}

/** One type of media that the member may pick. The shell uploads the files to `url`. */
export interface MediaRequestItem {
  type: 'photo' | 'video' | 'file'
  url?: string
  keyurl?: string
  picUrl?: string
  /** The maximum number on Android. */
  num?: number
  /** The maximum number on iOS. */
  canSelNum?: number
  mode?: 'single' | 'multiple'
  isLong?: boolean
  byCamera?: boolean
  recordVideoOption?: RecordOption
  onlyAlbumVideo?: boolean
  videoNeedProgress?: boolean
  keepRecordVideo?: boolean
  fromlearningpackage?: boolean
  requiredTransform?: boolean
  useCloudFile?: boolean
  companyId?: string
}

declare module '../shell/host' {
  interface ShellPlugins {
    /** The iOS shell's camera, album and files. */
    camera?: {
      callNative(
        success: (answer: any) => void,
        failure: (error: any) => void,
        action: 'openCamera',
        items: MediaRequestItem[],
      ): void
    }
  }
}

const photoPath = () => (isIOS ? profileAPI.uploadPhoto : homeAPI.homeImgUpload_URL)

function uploadPath({ type, onlyAlbumVideo, fromlearningpackage }: MediaRequestItem) {
  if (type === 'photo') return photoPath()
  if (type === 'file') return profileAPI.uploadFileWithCut
  if (onlyAlbumVideo) return profileAPI.newUploadVideo
  return isIOS && fromlearningpackage ? profileAPI.uploadFileWithCut : profileAPI.uploadVideo
}

/** Adds the addresses for the upload and for the check whether the server already has the file. */
function withAddresses(item: MediaRequestItem): MediaRequestItem {
  if (!rootVm.$store.getters.cloudFileOpenFlag) {
    const keyurl = `${serviceAddress(profileAPI.uploadVideoWithTransform)}?fileKey=`
    return { ...item, url: serviceAddress(uploadPath(item)), keyurl }
  }
  return {
    ...item,
    url: serviceAddress(systemAPI.cloudFileUpload),
    keyurl: serviceAddress(systemAPI.checkFileKey).replace(':id', ''),
    useCloudFile: true,
    companyId: rootVm.$store.state.sys.settingData.currentUser?.rootOrganization.id,
  }
}

const openCamera = (items: MediaRequestItem[], { resolve, reject }: PluginContext) =>
  shell()?.plugins.camera?.callNative(resolve, reject, 'openCamera', items)

/** Opens the picker for photos, videos or files. The shell uploads them. */
function openMedia(context: PluginContext) {
  const { androidParams, iosParams, resolve, reject } = context
  if (isIOS) openCamera(iosParams.map(withAddresses), context)
  else exec('MediaPlugin', 'initUi', androidParams.map(withAddresses), resolve, () => reject())
}

/** Records a short video and uploads it with a cover picture. It only goes to the cloud storage if the page asks for that. */
function openShortVideo(context: PluginContext) {
  const { androidParams, iosParams, resolve, reject } = context
  const isForCloud = (isIOS ? iosParams : androidParams)[0]?.useCloudFile
  const url = serviceAddress(isForCloud ? systemAPI.cloudFileUpload : profileAPI.uploadVideo)
  const picture = serviceAddress(isForCloud ? systemAPI.cloudFileUpload : photoPath())
  if (isIOS) {
    const [video, ...others] = iosParams
    openCamera([{ ...video, url, picUrl: picture }, ...others], context)
  } else {
    const [video, ...others] = androidParams
    const items = [{ ...video, url }, ...others, { type: 'photo', url: picture }]
    exec('MediaPlugin', 'openShortVideo', items, resolve, () => reject())
  }
}

export const mediaMethods: PluginTable = { openMedia, openShortVideo }
