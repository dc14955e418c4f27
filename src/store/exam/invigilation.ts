/*
 * Keeps one WebSocket to the server during an exam, passes its text messages on as callbacks, and
 * shows by a regular beat that the examinee is there. `connect` stores the exam and the callbacks
 * in module variables before it opens a socket, and `send` and `hear` read them anew each time. A
 * close with code 1013 opens the next socket at once; after other codes, it takes a new `connect`.
 */
import { getLocalBackendUrl } from '@/commons/addresses/addresses'
import { settings } from '@/commons/settings/settings'

/** Messages from the invigilator during an exam. */
export interface InvigilatorCalls {
  submitPaper: () => void
  /** "resume_<seconds>#<left>": a paused exam continues. */
  resume: (text: string) => void
  /** "timeExpand_<minutes>#<left>" */
  timeExpand: (text: string) => void
  mutipleClientLogin: () => void
}

const beatEvery = 10_000
/**
 * A beat is skipped if something was sent within this many milliseconds.
 */
const silence = 5000
/** The close code for "try again later". */
const tryAgain = 1013

let socket: WebSocket | undefined
let exam: { id: string; auth: string } | undefined
let calls: InvigilatorCalls | undefined
let sentAt = 0
let heartbeat: ReturnType<typeof setInterval> | undefined

function address() {
  const backend = getLocalBackendUrl()
  const host = backend.includes('://') ? backend.split('://')[1]! : window._domain_.split('/')[2]!
  // In the phone app, the page's address has its own scheme.
  const scheme = (backend.includes('://') ? backend : location.protocol).startsWith('http:') ? 'ws' : 'wss'
  return `${scheme}://${host}/${settings().global.urlRoot}/exam/ws/exam`
}

function send(isBeat = false) {
  if (socket?.readyState !== WebSocket.OPEN || !exam) return
  sentAt = Date.now()
  const headers = exam.auth ? { Authorization: exam.auth } : {}
  const data = { examId: exam.id, ...(isBeat && { PING: 'PING' }) }
  socket.send(JSON.stringify({ headers, url: '', id: String(sentAt), data }))
}

function beat() {
  if (socket?.readyState !== WebSocket.OPEN) clearInterval(heartbeat)
  else if (Date.now() - sentAt > silence) send(true)
}

function hear(text: string) {
  if (text === 'PANG') return
  if (text.includes('timeExpand_')) calls?.timeExpand(text)
  if (text === 'submitPaper') calls?.submitPaper()
  if (text === 'mutipleClientLogin') calls?.mutipleClientLogin()
  if (text.includes('resume_')) calls?.resume(text)
}

function open() {
  const opened = new WebSocket(address())
  socket = opened
  opened.onopen = () => {
    send()
    // After a quick reconnect the old interval may still be running, and two would beat side by
    // side.
    clearInterval(heartbeat)
    heartbeat = setInterval(beat, beatEvery)
  }
  opened.onmessage = ({ data }) => hear(String(data))
  opened.onclose = ({ code }) => {
    // A socket that was replaced or disconnected may report its close late, and must not clear or
    // reopen the current one.
    if (socket !== opened) return
    socket = undefined
    if (code === tryAgain) open()
  }
}

/** The socket to the exam's invigilator. There is only one; a running connection is reused. */
export const examInvigilationSocket = {
  connect(next: { id: string; auth: string; userId?: string }, callbacks: InvigilatorCalls) {
    exam = next
    calls = callbacks
    // Connecting (0) and open (1) sockets are reused; closing (2) and closed (3) ones are
    // replaced.
    if (!socket || socket.readyState > WebSocket.OPEN) open()
  },
  disconnect() {
    const closing = socket
    // Cleared before the close, so that `onclose` no longer recognises the socket and does not
    // reconnect.
    socket = undefined
    clearInterval(heartbeat)
    closing?.close()
  },
}
