import { randomUUID } from 'node:crypto'
import { roomStatus, type RoomQuestion, type RoomSignIn } from '../../src/api/live'
import { refuse } from '../core/exchange'

export interface RoomPerson {
  /** Everybody in the room knows the person by it. */
  uid: string
  /** Lets the person in again. A member's is the `uid`, as the sign-in proves the rest. */
  ticket: string
  /** Proves to the room's line who is there. */
  token: string
  name: string
  portrait: string
  /** Guests have none. */
  memberId?: string
  isLecturer: boolean
  isMuted: boolean
  /** How many lines the person has open. */
  lines: number
}

export interface RoomMessage {
  id: string
  uid: string
  name: string
  portrait: string
  role: 'host' | 'guest' | ''
  text: string
  time: number
}

/** What everybody in a room hears. */
export type RoomEvent =
  | { type: 'people'; uid: string; isHere: boolean; count: number }
  | { type: 'message'; message: RoomMessage }
  | { type: 'question'; question: RoomQuestion; isCancelled?: boolean }
  /** Without a `uid` it is about everybody. */
  | { type: 'mute'; uid?: string; name?: string; isMuted: boolean }
  | { type: 'status'; status: number }
  | { type: 'camera'; isOn: boolean }
  | { type: 'slide'; slide: number }
  | { type: 'signIn'; signIn: RoomSignIn }
  | { type: 'announcement'; text: string }

const refusals = { noEntry: 100019, muted: 70121 }

/** Newcomers read the last messages. */
const remembered = 50

/**
 * A live's room: its people, what they say and ask, who is muted, and what the lecturer shows. Every way into the live
 * leads here, so that all hear the same.
 */
export class LiveRoom {
  /** Guests open the room with it. */
  readonly key = String(100_000 + Math.floor(Math.random() * 900_000))
  readonly people = new Map<string, RoomPerson>()
  messages: RoomMessage[] = []
  questions: RoomQuestion[] = []
  isMuted = false
  isPaused = false
  isCameraOn = true
  isClosed = false
  /** Every seat is taken. */
  isFull = false
  slide = 0
  announcement = ''
  signIn?: { id: string; title: string; endsAt: number; signed: Set<string> }
  private readonly listeners = new Set<(event: RoomEvent) => void>()

  constructor(
    readonly liveId: string,
    readonly id: string,
    private readonly now: () => number,
  ) {}

  listen(listener: (event: RoomEvent) => void) {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  tell(event: RoomEvent) {
    for (const listener of this.listeners) listener(event)
  }

  /** Lets somebody in; a member is always the same person here. */
  admit(person: Pick<RoomPerson, 'name' | 'portrait' | 'memberId' | 'isLecturer'>): RoomPerson {
    const known = [...this.people.values()].find(({ memberId }) => memberId && memberId === person.memberId)
    if (known) return known
    const uid = randomUUID()
    const ticket = person.memberId ? uid : randomUUID()
    const admitted = { ...person, uid, ticket, token: randomUUID(), isMuted: false, lines: 0 }
    this.people.set(admitted.uid, admitted)
    return admitted
  }

  /** Whoever comes with a ticket. */
  person(ticket: string | undefined): RoomPerson {
    return (
      [...this.people.values()].find(person => person.ticket === ticket) ??
      refuse(refusals.noEntry, 'Nobody of this room')
    )
  }

  present() {
    return [...this.people.values()].filter(({ lines }) => lines)
  }

  /** Somebody's line opens or closes. */
  connect(person: RoomPerson, step: 1 | -1) {
    const wasHere = person.lines > 0
    person.lines += step
    const isHere = person.lines > 0
    if (isHere !== wasHere)
      this.tell({ type: 'people', uid: person.uid, isHere, count: this.present().length })
  }

  say(person: Pick<RoomPerson, 'uid' | 'name' | 'portrait' | 'isLecturer' | 'isMuted'>, text: string) {
    if (!person.isLecturer && (this.isMuted || person.isMuted)) refuse(refusals.muted, 'Muted')
    const message: RoomMessage = {
      id: randomUUID(),
      uid: person.uid,
      name: person.name,
      portrait: person.portrait,
      role: person.isLecturer ? 'host' : '',
      text: text.slice(0, 1000),
      time: this.now(),
    }
    this.messages = [...this.messages.slice(1 - remembered), message]
    this.tell({ type: 'message', message })
    return message
  }

  ask(person: RoomPerson, content: string) {
    const question = {
      id: randomUUID(),
      userId: person.uid,
      nickname: person.name,
      time: this.now(),
      content: content.slice(0, 1000),
    }
    this.questions.push(question)
    this.tell({ type: 'question', question })
    return question
  }

  answer(questionId: string, name: string, content: string) {
    const question = this.questions.find(({ id }) => id === questionId)
    if (!question) return
    question.answer = { name, content, time: this.now() }
    this.tell({ type: 'question', question })
  }

  /** Mutes one person, or everybody. */
  mute(isMuted: boolean, uid?: string) {
    const person = uid ? this.people.get(uid) : undefined
    if (person) person.isMuted = isMuted
    else this.isMuted = isMuted
    this.tell({ type: 'mute', uid: person?.uid, name: person?.name, isMuted })
  }

  pause(isPaused: boolean) {
    this.isPaused = isPaused
    this.tell({ type: 'status', status: isPaused ? roomStatus.paused : roomStatus.onAir })
  }

  showCamera(isOn: boolean) {
    this.isCameraOn = isOn
    this.tell({ type: 'camera', isOn })
  }

  turnTo(slide: number) {
    this.slide = slide
    this.tell({ type: 'slide', slide })
  }

  announce(text: string) {
    this.announcement = text
    this.tell({ type: 'announcement', text })
  }

  callSignIn(title: string, seconds: number) {
    this.signIn = { id: randomUUID(), title, endsAt: this.now() + seconds * 1000, signed: new Set() }
    this.tell({ type: 'signIn', signIn: this.openSignIn()! })
  }

  /** The sign-in that can still be answered. */
  openSignIn(person?: RoomPerson): RoomSignIn | undefined {
    if (!this.signIn || (person && this.signIn.signed.has(person.uid))) return undefined
    const { id, title, endsAt } = this.signIn
    const time = Math.round((endsAt - this.now()) / 1000)
    return time > 0 ? { id, title, time } : undefined
  }

  sign(person: RoomPerson, id: string) {
    if (!this.openSignIn() || this.signIn!.id !== id) refuse(refusals.noEntry, 'The sign-in is over')
    this.signIn!.signed.add(person.uid)
  }

  end() {
    this.tell({ type: 'status', status: roomStatus.over })
  }
}
