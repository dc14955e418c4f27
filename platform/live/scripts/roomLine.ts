import type { LineFrame, LineState, SaidOnLine } from '../lineFrames'

/** Whoever joins: a token of the room, or the parameters of a signed join. */
export type LineKey = Record<string, string | number>

/** What the room tells by itself, not as the answer to something said. */
export type HeardFrame = Exclude<LineFrame, { type: 'answer' }>

/** A line into a live's room. It opens again when it breaks; `hear` then gets the room's state anew. */
export function openLine(key: LineKey, hear: (frame: HeardFrame) => void) {
  const query = new URLSearchParams(Object.entries(key).map(([name, value]) => [name, String(value)]))
  const address = `${location.origin.replace(/^http/, 'ws')}/live/line?${query}`
  const waiting = new Map<string, { said: SaidOnLine; settle: (errorCode?: number) => void }>()
  let socket: WebSocket
  let timer: ReturnType<typeof setTimeout>
  let isClosed = false

  function open() {
    socket = new WebSocket(address)
    socket.onopen = () => {
      for (const { said } of waiting.values()) socket.send(JSON.stringify(said))
    }
    socket.onmessage = ({ data }) => {
      const frame = JSON.parse(data) as LineFrame
      if (frame.type !== 'answer') return hear(frame)
      waiting.get(frame.mark)?.settle(frame.errorCode)
      return undefined
    }
    socket.onclose = ({ code }) => {
      if (!isClosed && code !== 1008) timer = setTimeout(open, 1000)
    }
  }
  open()
  window.addEventListener('online', reopen)
  function reopen() {
    clearTimeout(timer)
    if (socket.readyState === WebSocket.CLOSED) open()
  }

  return {
    /** Rejects with the room's code, or when nobody answers. */
    send: (action: SaidOnLine['action'], text: string) =>
      new Promise<void>((resolve, reject) => {
        const said = { mark: crypto.randomUUID?.() ?? `${Date.now()}-${Math.random()}`, action, text }
        const patience = setTimeout(() => settle(0), 8000)
        function settle(errorCode?: number) {
          clearTimeout(patience)
          waiting.delete(said.mark)
          if (errorCode === undefined) resolve()
          else reject({ errorCode })
        }
        waiting.set(said.mark, { said, settle })
        if (socket.readyState === WebSocket.OPEN) socket.send(JSON.stringify(said))
      }),
    close() {
      isClosed = true
      clearTimeout(timer)
      window.removeEventListener('online', reopen)
      socket.close()
    },
  }
}

export type RoomLine = ReturnType<typeof openLine>
export type { LineState }
