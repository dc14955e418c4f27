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
> & { count?: number }

/** The wish as each platform's shell reads it; the plug-in adds the addresses. */
export const forAndroid = ({ count: num = 1, fromlearningpackage: _, ...wish }: MediaWish) => ({
  ...wish,
  num,
  url: '',
  // Android sends every photo as it is.
  requiredTransform: wish.type === 'photo' ? undefined : wish.requiredTransform,
})
export const forIos = ({ count: canSelNum = 1, ...wish }: MediaWish) => ({
  ...wish,
  canSelNum,
  url: '',
  ...(wish.type === 'photo' && { mode: canSelNum > 1 ? 'multiple' : 'single' }),
})

/** A shell that never reports back must not lock the client. */
const patience = 30_000
let guard: ReturnType<typeof setTimeout> | undefined

function showBusy(isBusy: boolean) {
  clearTimeout(guard)
  rootVm.loaded = isBusy
  if (isBusy) guard = setTimeout(() => (rootVm.loaded = false), patience)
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
  const receive = (answer: MediaAnswer) => {
    if (answer.state === 'started') showBusy(true)
    if (answer.state === 'uploaded' || answer.state === 'failed') showBusy(false)
    if (answer.state === 'failed') toast(answer.message || t('lkh.105217'))
    onAnswer(answer)
  }
  if (isRehearsing()) {
    rehearse(answer => receive(readMediaAnswer(answer, 'android')))
    return
  }
  if (!hasShell()) {
    pickInBrowser(wishes, receive)
    return
  }
  const platform = isIOS ? 'ios' : 'android'
  const succeed = (answer: unknown) => receive(readMediaAnswer(answer, platform))
  const fail = (message: unknown) =>
    receive({ state: 'failed', message: typeof message === 'string' ? message : '' })
  startPlugin('openMedia', {
    androidParams: wishes.map(forAndroid),
    iosParams: wishes.map(forIos),
    androidSuc: succeed,
    iosSuc: succeed,
    androidFailed: fail,
    iosFailed: fail,
    useCloudFile,
  })
}
