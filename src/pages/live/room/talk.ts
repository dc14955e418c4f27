import { until } from '@vueuse/core'
import { computed, onScopeDispose, reactive, ref, shallowReactive, shallowRef } from 'vue'
import type { RoomSignIn } from '@/api/live'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { dateFormat } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'
import { useIsGone } from '@/commons/utils/useIsGone'
import { useStore } from '@/store/useStore'

/** What somebody wrote in the chat, or a notice of the room. */
export interface ChatMessage {
  id: string
  isNotice?: boolean
  senderId?: string
  name?: string
  portrait?: string
  role?: Role
  text: string
  /** Instead of the text, where the room writes HTML. */
  html?: string
  pictures?: string[]
  /** The time of day. */
  time?: string
}

/** How rooms name those who are more than listeners. */
export type Role = 'host' | 'assistant' | 'guest' | 1 | 3 | 4 | ''

export interface Answer {
  name: string
  role?: Role
  text: string
  /** The time of day, as for everything said. */
  time: string
  isPrivate?: boolean
}

export interface Question {
  id: string
  askerId?: string
  name: string
  text: string
  html?: string
  time: string
  answers: Answer[]
  /** The lecturer took it back. */
  isCancelled?: boolean
}

/** What a page asks of its live's room, whoever runs it. Each call fails when the room did not take it. */
export interface LiveRoom {
  say(text: string): Promise<void>
  ask(text: string): Promise<void>
  sign(signInId: string): Promise<void>
  /** Ends what the room has open, unless the page does. */
  leave?(): void
}

/** Characters of what is said or asked. */
export const longestMessage = 1000

/** Milliseconds for which messages are gathered: a busy chat redraws a few times a second only. */
const pace = 150

/** Milliseconds after which a room that does not open is given up. */
const patience = 8000

const muteTexts = {
  all: ['lkh.104031', 'lkh.client.live.allFree'],
  self: ['lkh.104030', 'lkh.client.live.selfFree'],
} as const

/** What the fields say in which the member writes, by text keys. */
const ownWords = {
  say: 'lkh.client.live.say',
  ask: 'lkh.client.live.ask',
  allMuted: 'lkh.client.live.muted',
  selfMuted: 'lkh.client.live.muted',
}

/**
 * What is said and asked in a live, and who may speak. The room's adapter tells it; the panes show it. Each vendor's
 * room has `words` of its own.
 */
export function useTalk(words: Partial<typeof ownWords> = {}) {
  const { dispatch, state } = useStore()
  const room = shallowRef<LiveRoom>()
  const messages = shallowReactive<ChatMessage[]>([])
  const questions = ref<Question[]>([])
  /** Who may not write in the chat, and who may not ask. */
  const mute = reactive({ all: false, self: false })
  const askMute = reactive({ all: false, self: false })
  const signIn = shallowRef<RoomSignIn>()
  /** Who the member is in the room. */
  const ownId = ref('')

  const known = new Set<string>()
  /** The member's own texts that the room may still repeat. */
  const shownAlready: string[] = []
  let gathered: ChatMessage[] = []
  let timer: ReturnType<typeof setTimeout> | undefined
  function show() {
    timer = undefined
    messages.push(...gathered)
    gathered = []
  }
  function gather(message: ChatMessage) {
    gathered.push(message)
    timer ??= setTimeout(show, pace)
  }
  /** A room that was left for a moment tells its last messages again. */
  function hear(message: ChatMessage) {
    if (known.has(message.id)) return
    known.add(message.id)
    const place = message.senderId === ownId.value ? shownAlready.indexOf(message.text) : -1
    if (place < 0) gather(message)
    else shownAlready.splice(place, 1)
  }

  const ownWith = (text: string) =>
    [...messages, ...gathered].filter(message => message.senderId === ownId.value && message.text === text)
  /** Says something in a room that may leave it to the page to show it, or repeat it as everybody's. */
  async function showOwn(text: string, say: () => Promise<void>, name = state.currentUser?.fullName) {
    const before = ownWith(text).length
    await say()
    if (ownWith(text).length > before) return
    shownAlready.push(text)
    gather({
      id: `own-${shownAlready.length}-${Date.now()}`,
      senderId: ownId.value,
      name,
      portrait: state.currentUser?.headPortraitPath,
      text,
      time: dateFormat(Date.now(), 'H:i'),
    })
  }

  let notices = 0
  /** A notice by its text key, with the name that belongs into it. */
  const notice = (key: string, name = '') =>
    hear({ id: `notice-${++notices}`, isNotice: true, text: t(key, [name]) })

  /** Everybody, or the member alone, may no longer chat, or may again. `silently`: that was so before. */
  function muted(who: 'all' | 'self', isMuted: boolean, silently = false) {
    if (mute[who] === isMuted) return
    mute[who] = isMuted
    if (!silently) notice(muteTexts[who][isMuted ? 0 : 1])
  }
  /** In rooms that tell one from the other nowhere, who may not chat may not ask either. */
  function silenced(who: 'all' | 'self', isMuted: boolean) {
    askMute[who] = isMuted
    muted(who, isMuted)
  }

  const wordsOfField = { ...ownWords, ...words }
  /** What a field says while it is empty, and whether it takes anything. */
  const fieldFor = (how: 'say' | 'ask') =>
    computed(() => {
      const { all, self } = how === 'say' ? mute : askMute
      const key = self ? 'selfMuted' : all ? 'allMuted' : how
      return { placeholder: t(wordsOfField[key]), isMuted: all || self }
    })

  function hearQuestion(question: Question) {
    const place = questions.value.findIndex(({ id }) => id === question.id)
    if (place < 0) questions.value.push(question)
    else questions.value[place] = question
  }

  /** Whoever writes at once may be faster than the room. */
  async function openRoom() {
    await until(room).toBeTruthy({ timeout: patience, throwOnTimeout: true })
    return room.value!
  }

  /** Gives a text to the room, without the words that may not be said. False: it was not taken, and stays written. */
  async function send(how: 'say' | 'ask', text: string): Promise<boolean> {
    try {
      const allowed = await dispatch('minGanCi', { text })
      await whileBusy(async () => (await openRoom())[how](allowed))
      return true
    } catch (failure) {
      showFailure(failure, t('lkh.1065778'))
      return false
    }
  }

  function leave() {
    room.value?.leave?.()
    room.value = undefined
  }
  onScopeDispose(() => {
    clearTimeout(timer)
    leave()
  })

  return {
    /** Its page is gone: whoever is still on the way into the room stays out. */
    isLeft: useIsGone(),
    messages,
    questions,
    mute,
    askMute,
    signIn,
    ownId,
    sayField: fieldFor('say'),
    askField: fieldFor('ask'),
    hear,
    showOwn,
    hearQuestion,
    notice,
    muted,
    silenced,
    say: (text: string) => send('say', text),
    async ask(text: string) {
      const isTaken = await send('ask', text)
      if (isTaken) toast(t('lkh.1072894'))
      return isTaken
    },
    sign: async (id: string) => (await openRoom()).sign(id),
    /** The room is open; the one before it ends. */
    enter(opened: LiveRoom) {
      leave()
      room.value = opened
    },
    leave,
  }
}

export type Talk = ReturnType<typeof useTalk>
