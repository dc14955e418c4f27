import { reactive } from 'vue'
import type { DialogueChoice } from '@/api/voice'
import type { FoundItem } from '@/api/search'
import { fromJson } from '@/commons/device/fromJson'
import { whileBusy } from '@/commons/feedback/busy'
import { toast } from '@/commons/feedback/toast'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { searchKinds, type SearchKind } from '@/commons/search/kinds'
import { t } from '@/commons/texts/i18n'
import { newestOnly } from '@/commons/utils/calls'
import { askDialogue, type Understood } from './dialogue'
import { speak, stopSpeaking } from './speech'
import { useListening } from './useListening'

/** Categories of results, as the dialogue numbers them. */
export const resultKinds: Record<string, SearchKind | undefined> = {
  1: searchKinds.course,
  2: searchKinds.special,
  3: searchKinds.exam,
  4: searchKinds.activity,
  5: searchKinds.gensee,
  6: searchKinds.class,
  7: searchKinds.knowledge,
  8: searchKinds.competition,
}
const mostResults = 50

export interface VoiceResults {
  category: string
  items: FoundItem[]
  /** Listed without a word: what is most asked for. */
  isHot: boolean
}

const empty = () => ({
  /** 1 the dialogue, 2 a question back, 3 nothing found. */
  voicepage: 1 as 1 | 2 | 3,
  voicedialogResponse: '',
  /** The hint under the microphone. */
  voiceResult: '',
  /** The word that the typed search goes on with. */
  searchText: '',
  selectItem: [] as DialogueChoice[],
  session_id: '',
  list: undefined as VoiceResults | undefined,
})

const pick = (...texts: string[]) => texts[Math.floor(Math.random() * texts.length)]!

/** The spoken search: hears a sentence, asks what it means, and does that. */
export function useVoice() {
  const voice = reactive(empty())
  const { ear, start, stop, end } = useListening(heard)

  /** An answer to a question that was given up is dropped. */
  const turns = newestOnly()

  function heard(sentence: string) {
    if (sentence) void ask(sentence)
    else voice.voiceResult = t('lkh.102041')
  }

  async function ask(sentence: string, session = '') {
    const isNewest = turns.begin()
    ear.sentence = sentence
    try {
      const meant = await whileBusy(() => askDialogue(sentence, session))
      if (isNewest()) await act(meant, isNewest)
    } catch {
      if (!isNewest()) return
      voice.voiceResult = t('lkh.102039')
      toast({ message: t('lkh.102039'), position: 'middle' })
    }
  }

  async function act(meant: Understood, isWanted: () => boolean) {
    if (meant.kind === 'say') {
      voice.voicedialogResponse = meant.text
      return speak(meant.text)
    }
    if (meant.kind === 'collection') {
      void speak(pick(t('lkh.186535'), t('lkh.186536')))
      return void rootVm.$router.push(`/profile/myCollection/${memberId()}`)
    }
    if (meant.kind === 'tasks') return searchMyTask(isWanted)
    if (meant.kind === 'choose') {
      const { question: voicedialogResponse, session: session_id, choices: selectItem } = meant
      return void Object.assign(voice, { voicepage: 2, voicedialogResponse, session_id, selectItem })
    }
    if (meant.kind === 'nothing') return void Object.assign(voice, { voicepage: 3, list: undefined })
    voice.searchText = meant.named ?? voice.searchText
    return commonRequset(meant.word, meant.category, isWanted)
  }

  /** Searches one category. */
  async function commonRequset(word: string, category: string, isWanted: () => boolean) {
    const find = resultKinds[category]?.find
    const found = find && (await whileBusy(() => find({ page: 1, pageSize: mostResults, text: word })))
    if (!isWanted()) return
    if (!found?.items?.length) return void Object.assign(voice, { voicepage: 3, list: undefined })
    voice.list = { category, items: found.items, isHot: !word }
  }

  /** The study tasks open where the company shows them. */
  async function searchMyTask(isWanted: () => boolean) {
    const { body } = await rootVm.$store.dispatch('personalCenterConfig', { key: 'APP_USER_CENTER_CONFIG' })
    if (!isWanted()) return
    const { cn = [] } = fromJson<{ cn?: { id: number; isShow: boolean }[] }>(body.value, {})
    if (!cn.find(({ id }) => Number(id) === 0)?.isShow) return speak(t('lkh.102044'))
    void speak(t('lkh.102043'))
    const query = { taskStatus: [...'1234'], type: [...'123456789'] }
    await rootVm.$router.push({ path: '/profile/mytasks', query })
  }

  /** Ends listening, speech and whatever is still to come. */
  function clearTimer() {
    turns.begin()
    stop()
    stopSpeaking()
  }
  /** The panel as it opens, with nothing said. */
  function initFun() {
    clearTimer()
    Object.assign(voice, empty())
    ear.sentence = ''
  }
  /** Begins to listen. Without a network it says what is missing, and a tap tries again. */
  function tabscomponents(immediate?: 1) {
    initFun()
    if (rootVm.isConnectNetwork) start(immediate === 1)
    else voice.voiceResult = t('lkh.client.status.notWifi')
  }

  return {
    voice,
    ear,
    tabscomponents,
    initFun,
    clearTimer,
    choose: ({ option }: DialogueChoice) => {
      const { session_id } = voice
      Object.assign(voice, { voicepage: 1, voicedialogResponse: '', selectItem: [] })
      return ask(option, session_id)
    },
    onTap: () => (ear.recognition ? end() : tabscomponents(1)),
    greet: () => speak(t(`lkh.client.voice.greet${pick('1', '2', '3', '4')}`)),
  }
}
