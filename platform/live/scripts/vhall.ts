/*
 * Puts a VhallSDK class on the window that shows a room's video and slides and passes on what
 * happens there. The constructor starts the film and opens the line; each frame then goes through
 * one switch, which redraws the slide or tells a named event to its listener. The first frame to
 * matter is the state, since it brings the user's uid, against which later mutes are compared.
 * Chat, questions and sign-ins leave over the same line, and destroy closes it and removes the
 * film.
 */
import type { RoomQuestion } from '../../../src/api/live'
import type { RoomMessage } from '../room'
import { showLive, showReplay } from './film'
import { openLine, type HeardFrame, type LineState, type RoomLine } from './roomLine'
import { drawSlide } from './slides'

interface Options {
  roomid: string
  videoContent: string
  docContent: string
  [parameter: string]: string | number | boolean | string[]
}

const timeText = (time: number) => new Date(time).toTimeString().slice(0, 8)

/**
 * The text goes out as markup, so its signs are written as character references: "<b>" becomes
 * "&#60;b&#62;".
 */
const chatItem = ({ name, portrait, role, text, time }: RoomMessage) => ({
  avatar: portrait,
  nick_name: name,
  user_role: role,
  date_time: timeText(time),
  content: text.replace(/[&<>]/g, sign => `&#${sign.charCodeAt(0)};`),
})

/**
 * The answer becomes the single entry of subs; a question still open has an empty list there.
 */
const questionItem = ({ nickname, content, time, answer }: RoomQuestion) => ({
  avatar: '',
  nick_name: nickname,
  created_at: timeText(time),
  content: content.replace(/[&<>]/g, sign => `&#${sign.charCodeAt(0)};`),
  subs: answer
    ? [
        {
          nick_name: answer.name,
          role_name: 'host',
          created_at: timeText(answer.time),
          is_open: 1,
          content: answer.content,
        },
      ]
    : [],
})

/** Plays the second supplier's room. Whoever joins needs parameters that the platform has signed. */
class VhallSDK {
  /**
   * One listener per event: a second call of on for the same event replaces the first.
   */
  private readonly listeners = new Map<string, (data: unknown) => void>()
  private readonly line: RoomLine
  private readonly player: HTMLVideoElement
  private uid = ''
  private slide = 0
  private size = 1
  private readonly docPlace: () => HTMLElement | null

  readonly doc = { zoomIn: () => this.zoom(1.1), zoomOut: () => this.zoom(1 / 1.1) }

  constructor(options: Options) {
    const { record, account, app_key, email, roomid, signedat, username, sign } = options
    // Looked up anew at each drawing, so the element for slides may appear or be replaced after
    // the constructor has run. The place for the video is looked up just once.
    this.docPlace = () => document.querySelector<HTMLElement>(options.docContent)
    const picture = document.querySelector(options.videoContent)
    this.player = record ? showReplay(picture, String(record)) : showLive(picture)
    // Only the signed parameters and their signature go into the line's address; the other options
    // stay here.
    const key = { account, app_key, email, roomid, signedat, username, sign } as Record<string, string>
    this.line = openLine(key, frame => this.hear(frame))
  }

  private hear(frame: HeardFrame) {
    switch (frame.type) {
      case 'state':
        return this.enter(frame.state)
      case 'message':
        return this.tell('chat', chatItem(frame.message))
      case 'question':
        return this.tell('question', questionItem(frame.question))
      case 'people':
        return this.tell('online', frame.count)
      case 'mute':
        // Tells just the half that changed, all or self, while the state tells both. A listener
        // has to keep the other half as it was.
        if (!frame.uid) return this.tell('disableChat', { all: frame.isMuted })
        return frame.uid === this.uid ? this.tell('disableChat', { self: frame.isMuted }) : undefined
      case 'announcement':
        return this.tell('announcement', frame.text)
      case 'slide':
        return this.show(frame.slide)
      case 'signIn':
        return this.tellSign(frame.signIn)
      case 'status':
        return this.tell('status', frame.status)
    }
  }

  /** The room as it stands, each time the line has opened. */
  private enter(state: LineState) {
    // Set before anything is told, and again after each reconnect, when ready and the earlier
    // messages are told again too.
    this.uid = state.uid
    this.show(state.slide)
    this.tell('ready', { account_id: state.uid })
    for (const message of state.messages) this.tell('chat', chatItem(message))
    for (const question of state.questions) this.tell('question', questionItem(question))
    this.tell('online', state.count)
    this.tell('disableChat', { all: state.isAllMuted, self: state.isMuted })
    if (state.announcement) this.tell('announcement', state.announcement)
    if (state.signIn) this.tellSign(state.signIn)
  }

  /**
   * The factors multiply up: zooming in twice gives 1.1 × 1.1 = 1.21, and zooming out once leads
   * back to about 1.1.
   */
  private zoom(factor: number) {
    this.size *= factor
    const place = this.docPlace()
    if (place) place.style.zoom = String(this.size)
    this.show(this.slide)
  }

  private show(slide: number) {
    this.slide = slide
    drawSlide(this.docPlace(), slide)
  }

  private tell(event: string, data: unknown) {
    this.listeners.get(event)?.(data)
  }

  private tellSign({ id, title, time }: { id: string; title: string; time: number }) {
    this.tell('sign', { sign_id: id, title, sign_show_time: time })
  }

  on(event: string, listener: (data: unknown) => void) {
    this.listeners.set(event, listener)
  }
  /**
   * These are arrow fields, so they keep their this when handed on as plain functions. Their
   * promises reject with an errorCode.
   */
  sendChat = (text: string) => this.line.send('say', text)
  sendQuestion = (text: string) => this.line.send('ask', text)
  sendSign = (signId: string) => this.line.send('sign', signId)
  destroy() {
    this.line.close()
    this.player.remove()
  }
}
Object.assign(window, { VhallSDK })
