import { failureText } from '../feedback/failure'
import { t } from '../texts/i18n'
import { toast } from '../feedback/toast'
import type { MediaAnswer } from './answers'
import type { MediaWish } from './picker'
import { shrinkPhoto } from './shrinkPhoto'
import { uploadFile } from './uploads'

const acceptedTypes = { photo: 'image/*', video: 'video/*', file: '' }

/** Opens the browser's file chooser. Browsers only allow that during a tap, so don't `await` anything before. */
function chooseFiles(wishes: readonly MediaWish[]): Promise<File[]> {
  const { byCamera, recordVideoOption } = wishes[0]!
  const input = document.createElement('input')
  input.type = 'file'
  input.hidden = true
  input.accept = wishes.some(({ type }) => type === 'file')
    ? ''
    : wishes.map(({ type }) => acceptedTypes[type]).join()
  input.multiple = wishes.some(({ count = 1 }) => count > 1)
  if (byCamera) input.capture = recordVideoOption?.isFrontCamera ? 'user' : 'environment'
  // Some phones lose an input that is not part of the document.
  document.body.append(input)
  return new Promise<File[]>(resolve => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  }).finally(() => input.remove())
}

/** Replaces the shell's picker in a browser: the member chooses files, and the client uploads them. */
export async function pickInBrowser(wishes: readonly MediaWish[], onAnswer: (answer: MediaAnswer) => void) {
  const { uploadTo, shrinks } = wishes[0]!.browser ?? {}
  const chosen = await chooseFiles(wishes)
  const limit = Math.max(...wishes.map(({ count = 1 }) => count))
  if (chosen.length > limit) toast(t('lkh.186581'))
  if (!chosen.length || chosen.length > limit) return onAnswer({ state: 'cancelled' })
  onAnswer({ state: 'started' })
  try {
    const files = []
    for (const file of chosen) {
      const tell = (count: number, total = file.size) =>
        onAnswer({
          state: 'progress',
          progress: { videoProgress: Math.floor((count / total) * 100), count, total },
        })
      const sent = shrinks && file.type.startsWith('image/') ? await shrinkPhoto(file) : file
      files.push(await uploadFile(sent, { onUploadProgress: tell }, uploadTo))
    }
    onAnswer({ state: 'uploaded', files })
  } catch (failure) {
    onAnswer({ state: 'failed', message: failureText(failure) })
  }
}
