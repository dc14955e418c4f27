import { useTimeoutFn } from '@vueuse/core'
import { reactive } from 'vue'
import { rootVm } from '@/commons/rootView'
import { newestOnly } from '@/commons/utils/calls'
import type { VoiceResult } from '@/store/home/services'

/** After the wake word the phone needs a moment before it can hear again. */
const startDelay = 1200
/** How long the phone waits for somebody who says nothing more. */
const longestSilence = 8000

/** The phone's ear: it hears a sentence at a time, and tells it when it is over. */
export function useListening(heard: (sentence: string) => void) {
  const ear = reactive({
    /** It listens. */
    recognition: false,
    /** What was said, as far as it is heard. */
    sentence: '',
  })
  const tellPhone = (params: 'startAsr' | 'stopAsr', resolve?: (result: VoiceResult) => void) =>
    void rootVm.$store.dispatch('voiceAsBusiness', { params, resolve })

  /** A phone may still tell what it heard after it was told to stop. */
  const turns = newestOnly()

  const silence = useTimeoutFn(() => end(), longestSilence, { immediate: false })
  const soon = useTimeoutFn(begin, startDelay, { immediate: false })

  function begin() {
    const isNewest = turns.begin()
    tellPhone('startAsr', ({ data: { code, content } }) => {
      if (!isNewest()) return
      ear.sentence = content
      if (String(code) === '0') end()
      else silence.start()
    })
    silence.start()
  }
  /** Ends without a sentence. */
  function stop() {
    turns.begin()
    soon.stop()
    silence.stop()
    if (ear.recognition) tellPhone('stopAsr')
    ear.recognition = false
  }
  function start(isImmediate: boolean) {
    stop()
    Object.assign(ear, { recognition: true, sentence: '' })
    if (isImmediate) begin()
    else soon.start()
  }
  function end() {
    stop()
    heard(ear.sentence.trim())
  }
  return { ear, start, stop, end }
}
