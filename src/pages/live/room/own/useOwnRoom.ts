import { useDebounceFn } from '@vueuse/core'
import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import {
  liveAPI,
  roomStatus,
  type RoomMember,
  type RoomParams,
  type RoomQuestion,
  type RoomSignIn,
} from '@/api/live'
import { postForm, request } from '@/commons/http/client'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { useStore } from '@/store/useStore'
import { asQuestion } from '../roomQuestion'
import type { Talk } from '../talk'
import { joinChat } from './chatService'
import { socketIo, socketVmSet } from './roomSocket'

/** Who comes into a room, and under which name. */
export interface Visitor {
  /** The room's id. */
  id: string
  userId: string
  nickname: string
}

/** What the phone's room tells of the room that it has joined is less than a browser hears. */
type Joined = Pick<RoomParams, 'liveId' | 'userId' | 'userBanned' | 'bannedTalk'> & Partial<RoomParams>

/** A room of the platform itself: its stream, and the two lines on which it is heard. They end with the page. */
export function useOwnRoom(talk: Talk, visitor: () => Visitor, over: () => void) {
  const { dispatch } = useStore()
  const params = shallowRef<RoomParams>()
  const status = ref<number>()
  const isCameraOn = ref(true)
  const people = shallowRef<RoomMember[]>([])
  let liveId = ''
  let isLeft = false

  /** How the room stands for the visitor. */
  function take(joined: Joined) {
    liveId = joined.liveId
    talk.ownId.value = String(joined.userId)
    status.value = joined.status
    isCameraOn.value = joined.isOpenCamera !== 0
    talk.muted('self', joined.userBanned === 1, true)
    talk.muted('all', joined.bannedTalk === 1, true)
  }
  const join = () => dispatch('joinGensee', { ...visitor(), joinType: 2, portraitUri: 'null' })

  const place = () => ({ liveId, userId: visitor().userId })

  const hearQuestion = (question: RoomQuestion) => talk.hearQuestion(asQuestion(question))
  async function readQuestions() {
    const { body } = await request(liveAPI.questions, {
      params: place(),
    })
    body.questions.forEach(hearQuestion)
    talk.signIn.value = body.signIn
  }

  async function readPeople() {
    if (isLeft) return
    people.value = (await request(liveAPI.userList, { params: place() })).body
  }
  const nameOf = (userId: string) => people.value.find(person => person.userId === String(userId))?.nickname
  const readPeopleSoon = useDebounceFn(() => readPeople().catch(log), 500)

  function stand(now: number) {
    status.value = now
    if (now === roomStatus.over) over()
  }

  function rejoined(joined: RoomParams) {
    params.value = joined
    take(joined)
    stand(joined.status)
  }

  /** What the room's socket tells. */
  const heard: Record<string, (payload: any) => void> = {
    'socket-join': readPeopleSoon,
    'socket-leave': readPeopleSoon,
    'socket-status': ({ status: now }: { status: number }) => stand(now),
    'socket-camera': ({ isOpenCamera }: { isOpenCamera: number }) => (isCameraOn.value = isOpenCamera !== 0),
    'socket-update': (event: { type: string; question: RoomQuestion; signIn: RoomSignIn }) => {
      if (event.type === 'question') hearQuestion(event.question)
      if (event.type === 'signIn') talk.signIn.value = event.signIn
    },
    // Whatever was told meanwhile is lost.
    'socket-open': () => void readQuestions().catch(log),
    'socket-again': () => void join().then(rejoined).catch(log),
  }

  /** What goes to the platform itself, whoever carries the chat. */
  const services = {
    async ask(content: string) {
      const question = { ...place(), content }
      await sendOnce('live/question', question, form => postForm(liveAPI.askQuestion, form))
    },
    sign: async (signId: string) => void (await postForm(liveAPI.signIn, { ...place(), signId })),
  }

  /** The chat comes later than the picture where its service cannot be had at once. */
  async function openChat(): Promise<void> {
    const { userId, rongcloudToken, chatroomId } = params.value!
    try {
      const chat = await joinChat(
        {
          token: rongcloudToken,
          id: chatroomId,
          userId: () => userId,
          nameOf,
        },
        talk,
      )
      if (isLeft) return chat.leave()
      return talk.enter({
        ...services,
        ...chat,
        say: text => talk.showOwn(text, () => chat.say(text), visitor().nickname),
      })
    } catch (error) {
      log(error)
      await new Promise(resolve => setTimeout(resolve, 5000))
      return isLeft ? undefined : openChat()
    }
  }

  /** Hears who comes and goes, what is asked, and how the room stands. */
  function listen(joined: Joined) {
    take(joined)
    socketVmSet({ $emit: (event, payload) => heard[event]?.(payload) })
    void socketIo.getChatInfo({ userId: joined.userId, chatRoomId: liveId })
    socketIo.connect()
    void readQuestions().catch(log)
    void readPeople().catch(log)
  }

  /** Lets the visitor into a room that is on air, and opens its lines. */
  async function enter() {
    const joined = await join()
    if (isLeft) return
    params.value = joined
    listen(joined)
    void openChat()
  }

  onScopeDispose(() => {
    isLeft = true
    socketIo.disconnect()
  })

  return {
    params,
    nameOf,
    services,
    isCameraOn,
    isPaused: computed(() => status.value === roomStatus.paused),
    enter,
    listen,
  }
}

const log = (error: unknown) => console.log('live room:', error)

export type OwnRoom = ReturnType<typeof useOwnRoom>
