import { ref, shallowRef } from 'vue'
import { t } from '../texts/i18n'
import type { MediaRequestItem } from '../plugin/media'
import { startPlugin } from '../plugin/plugins'
import { rootVm } from '../rootView'
import { hasShell } from '../shell/host'
import { toast } from '../feedback/toast'
import { isIOS } from '../utils/env'
import { readMediaAnswer, type MediaAnswer } from './answers'
import { pickInBrowser } from './browserPicker'
import { isRehearsing, rehearse } from './rehearsal'

/** What the member may pick: the type, how many, and options for the shell's camera. */
export type MediaWish = Pick<
  MediaRequestItem,
  | 'type'
  | 'isLong'
  | 'byCamera'
  | 'recordVideoOption'
  | 'onlyAlbumVideo'
  | 'videoNeedProgress'
  | 'keepRecordVideo'
  | 'fromlearningpackage'
  | 'requiredTransform'
  | 'useCloudFile'
> & {
  count?: number
  /** Opens the phone's recorder instead of its album. */
  records?: boolean
  /** Options for browsers: the service to upload to, and whether to shrink photos first. */
  browser?: { uploadTo?: string; shrinks?: boolean }
}

/** Removes the options that the shell does not know. */
const forShell = ({ records: _records, browser: _browser, ...wish }: MediaWish) => wish

/** The options in the format of each platform's shell. The plug-in adds the addresses. */
export const forAndroid = (given: MediaWish) => {
  const { count: num = 1, fromlearningpackage: _, ...wish } = forShell(given)
  // Android never changes photos.
  const requiredTransform = wish.type === 'photo' ? undefined : wish.requiredTransform
  return { ...wish, num, url: '', requiredTransform }
}
export const forIos = (given: MediaWish) => {
  const { count: canSelNum = 1, ...wish } = forShell(given)
  const mode = wish.type === 'photo' && { mode: canSelNum > 1 ? 'multiple' : 'single' }
  return { ...wish, canSelNum, url: '', ...mode }
}

/**
 * Whether the camera or a file chooser is open. It stays true for a moment after the answer, as the client may come to
 * the foreground later.
 */
export const isPicking = ref(false)
const returnTime = 1000

/**
 * Older web views don't report that the member has cancelled: the page only gets the focus back. It has to keep it for a
 * moment, as the camera opens after a question for permission. An answer may still follow much later.
 */
function followFocus() {
  const look = () => (document.hasFocus() ? void (isPicking.value = false) : followFocus())
  addEventListener('focus', () => setTimeout(look, 2 * returnTime), { once: true })
}

/** After this many milliseconds the loader is hidden, even if the shell has not answered. */
const patience = 30_000
let guard: ReturnType<typeof setTimeout> | undefined

function showBusy(isBusy: boolean) {
  clearTimeout(guard)
  rootVm.loaded = isBusy
  if (isBusy) guard = setTimeout(() => (rootVm.loaded = false), patience)
}

/** The running upload, for whatever needs its files. Resolves to true when the caller has got them. */
export const upload = shallowRef<Promise<boolean>>()
let endUpload = (_hasArrived: boolean) => {}

function followUpload({ state }: MediaAnswer) {
  if (state === 'started') upload.value = new Promise(resolve => (endUpload = resolve))
  if (state !== 'uploaded' && state !== 'failed') return
  upload.value = undefined
  setTimeout(endUpload, 0, state === 'uploaded')
}

/**
 * Opens the phone's picker, or the file chooser in a browser, and reports each step. It shows the shared loader and the
 * error message. Most callers want `pickMedia`, which returns the files.
 */
export function openPicker(
  wishes: readonly MediaWish[],
  onAnswer: (answer: MediaAnswer) => void,
  useCloudFile?: boolean,
) {
  isPicking.value = true
  const receive = (answer: MediaAnswer) => {
    if (!['started', 'progress'].includes(answer.state))
      setTimeout(() => (isPicking.value = false), returnTime)
    if (answer.state === 'started') showBusy(true)
    if (answer.state === 'uploaded' || answer.state === 'failed') showBusy(false)
    followUpload(answer)
    if (answer.state === 'failed') toast(answer.message || t('lkh.105217'))
    onAnswer(answer)
  }
  if (isRehearsing()) {
    rehearse(answer => receive(readMediaAnswer(answer, 'android')))
    return
  }
  if (!hasShell()) {
    followFocus()
    pickInBrowser(wishes, receive)
    return
  }
  const platform = isIOS ? 'ios' : 'android'
  const succeed = (answer: unknown) => receive(readMediaAnswer(answer, platform))
  const fail = (message: unknown) =>
    receive({ state: 'failed', message: typeof message === 'string' ? message : '' })
  startPlugin(wishes[0]?.records ? 'openShortVideo' : 'openMedia', {
    androidParams: wishes.map(forAndroid),
    iosParams: wishes.map(forIos),
    androidSuc: succeed,
    iosSuc: succeed,
    androidFailed: fail,
    iosFailed: fail,
    useCloudFile,
  })
}
