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

/** One kind of media that the member may pick: how many, and what the shell's camera should know. */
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
  /** The phone's recorder opens instead of its album. */
  records?: boolean
  /** What a browser does where no phone app sends the files: to which service, and photos shrunk first. */
  browser?: { uploadTo?: string; shrinks?: boolean }
}

/** What the shell's picker has no word for. */
const forShell = ({ records: _records, browser: _browser, ...wish }: MediaWish) => wish

/** The wish as each platform's shell reads it; the plug-in adds the addresses. */
export const forAndroid = (given: MediaWish) => {
  const { count: num = 1, fromlearningpackage: _, ...wish } = forShell(given)
  // Android sends every photo as it is.
  const requiredTransform = wish.type === 'photo' ? undefined : wish.requiredTransform
  return { ...wish, num, url: '', requiredTransform }
}
export const forIos = (given: MediaWish) => {
  const { count: canSelNum = 1, ...wish } = forShell(given)
  const mode = wish.type === 'photo' && { mode: canSelNum > 1 ? 'multiple' : 'single' }
  return { ...wish, canSelNum, url: '', ...mode }
}

/**
 * The camera or a file chooser lies above the client. It closes a moment after the answer, since the member may be back
 * later than that.
 */
export const isPicking = ref(false)
const returnTime = 1000

/**
 * Earlier web views don't tell that nothing was chosen: the page just has the focus, and keeps it, as a camera opens soon
 * after the question for its permission. What was chosen may come long after.
 */
function followFocus() {
  const look = () => (document.hasFocus() ? void (isPicking.value = false) : followFocus())
  addEventListener('focus', () => setTimeout(look, 2 * returnTime), { once: true })
}

/** A shell that never reports back must not lock the client. */
const patience = 30_000
let guard: ReturnType<typeof setTimeout> | undefined

function showBusy(isBusy: boolean) {
  clearTimeout(guard)
  rootVm.loaded = isBusy
  if (isBusy) guard = setTimeout(() => (rootVm.loaded = false), patience)
}

/** The upload under way, for work that has to wait for its files: true once whoever asked for them has them. */
export const upload = shallowRef<Promise<boolean>>()
let endUpload = (_hasArrived: boolean) => {}

function followUpload({ state }: MediaAnswer) {
  if (state === 'started') upload.value = new Promise(resolve => (endUpload = resolve))
  if (state !== 'uploaded' && state !== 'failed') return
  upload.value = undefined
  setTimeout(endUpload, 0, state === 'uploaded')
}

/**
 * Opens the phone's picker, or a file field in a browser, and tells each thing that becomes of it. The shared loader
 * and the word about a failure are taken care of. Most callers want `pickMedia`, which waits for the files.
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
