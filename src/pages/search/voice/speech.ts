/*
 * Speaks texts aloud, one at a time. A text is sent to the speech service with an access token,
 * and the address that comes back is played. The audio being played and the turn counter are
 * shared by the whole module, so a new text or a stop also overrides requests still on their way.
 */
import { searchAPI } from '@/api/search'
import type { SpeechRequest } from '@/api/voice'
import { convertFileURL } from '@/commons/addresses/addresses'
import { toast } from '@/commons/feedback/toast'
import { postForm } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { newestOnly } from '@/commons/utils/calls'

const voice = { spd: 5, pit: 5, vol: 15, per: 4 }
const loudness = 0.3
const patience = 10_000
const tokenIsOver = '502'

let playing: HTMLAudioElement | undefined
/** Only the newest text is spoken. */
const turns = newestOnly()

/** Ends what is spoken, and what was about to be. */
export function stopSpeaking() {
  // A turn that nobody uses: it outdates a request whose sound has not arrived yet, which pausing
  // could not reach.
  turns.begin()
  playing?.pause()
  playing = undefined
}

async function soundOf(text: string, mayRenew = true): Promise<string> {
  const { state, dispatch, commit } = rootVm.$store
  const tok = state.search.getAccessTokenData || (await dispatch('getAccessToken'))
  const form: SpeechRequest = { tex: text, tok, ...voice }
  const { body } = await postForm(searchAPI.speech, form, { timeout: patience })
  if (body.url) return body.url
  // Only an expired token is worth a second try, and only once, since the retry passes false.
  // Anything else is thrown for speak to report.
  if (String(body.err_no) !== tokenIsOver || !mayRenew) throw body
  // Has to come before the retry, which would otherwise pick up the same token again.
  commit('SEARCH_ACCESS_TOKEN', '')
  return soundOf(text, false)
}

/** Speaks a text. A browser that plays nothing without a tap stays silent. */
export async function speak(text: string): Promise<void> {
  stopSpeaking()
  // Taken after stopSpeaking, which begins a turn itself and would outdate this one.
  const isNewest = turns.begin()
  try {
    const address = convertFileURL(await soundOf(text))
    if (!isNewest()) return
    playing = new Audio(address)
    playing.volume = loudness
    // Caught here so that refused playback does not reach the toast below.
    playing.play().catch(() => undefined)
  } catch {
    // A text that has been replaced or stopped fails silently.
    if (isNewest()) toast({ message: t('lkh.102039'), position: 'middle' })
  }
}
