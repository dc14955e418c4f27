/*
 * Keeps track of which examinee sits behind which WebSocket, so that the exam code can send text
 * to the one whose attempt it names. A socket's frames either ask for a sign of life or introduce
 * it; an introduction puts it into a map that the returned function searches by member and exam,
 * and closing takes it out.
 */
import { WebSocketServer, type WebSocket } from 'ws'
import type { Platform } from '../../types'
import { fromText } from '../../core/exchange'
import type { ExamBook } from './book'

interface Examinee {
  memberId: string
  examId: string
  /** The sign-in that it came with. */
  authorization: string
}

interface Frame {
  headers?: { Authorization?: string }
  data?: { examId?: string; PING?: string }
}

const path = '/api/v1/exam/ws/exam'

/** The line from the invigilator to those who sit an exam. Gives the way to tell one of them something. */
export function invigilation({ data, onServer }: Platform, { attempts, isOpen }: ExamBook) {
  const examinees = new Map<WebSocket, Examinee>()

  function introduce(socket: WebSocket, { headers, data: said }: Frame) {
    const authorization = headers?.Authorization ?? ''
    const member = data.sessions.memberOf(authorization)
    if (!member || !said?.examId) return socket.close(1008)
    const own = { memberId: member.id, examId: said.examId, authorization }
    // Done before the new socket is entered, so it is the earlier ones that hear of a second
    // sign-in. Two tabs under one sign-in don't trigger it.
    for (const [other, { memberId, examId, authorization: theirs }] of examinees)
      if (memberId === own.memberId && examId === own.examId && theirs !== authorization)
        other.send('mutipleClientLogin')
    examinees.set(socket, own)
  }

  onServer(server => {
    const sockets = new WebSocketServer({ noServer: true })
    // Other sockets stand on the same server: each takes its own.
    server.on('upgrade', (request, connection, head) => {
      // Repeated slashes count as one: '//api/v1/exam/ws/exam' is taken as well.
      if (request.url?.replace(/\/+/g, '/') !== path) return
      sockets.handleUpgrade(request, connection, head, socket => {
        socket.on('message', message => {
          const frame = fromText<Frame>(String(message), {})
          if (frame.data?.PING) socket.send('PANG')
          else introduce(socket, frame)
        })
        socket.on('close', () => examinees.delete(socket))
      })
    })
  })

  return (attemptId: string, text: string) => {
    const attempt = attempts.require(attemptId)
    // Nothing is sent for an attempt that is over, even while its socket stays connected.
    if (!isOpen(attempt)) return
    for (const [socket, { memberId, examId }] of examinees)
      if (memberId === attempt.memberId && examId === attempt.examId) socket.send(text)
  }
}
export type TellExaminee = ReturnType<typeof invigilation>
