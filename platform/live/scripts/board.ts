/*
 * Puts a `LiveWhiteboard` on the window that follows a room's line and draws the slide it names.
 * Joining resolves with the board once the room's state has arrived.
 */
import { openLine } from './roomLine'
import { drawSlide } from './slides'

/** Plays the whiteboard service: a board joined by its id and token shows what the lecturer shows. */
const LiveWhiteboard = {
  joinRoom: ({ uuid, roomToken }: { uuid: string; roomToken: string }) =>
    new Promise(resolve => {
      // Frames may come before an element is bound; `shown` keeps the slide until
      // `bindHtmlElement` draws it.
      let place: Element | null = null
      let shown = 0
      const line = openLine({ token: roomToken, roomid: uuid.replace('board-', '') }, frame => {
        if (frame.type === 'state') shown = frame.state.slide
        if (frame.type === 'slide') shown = frame.slide
        drawSlide(place, shown)
        if (frame.type === 'state') resolve(board)
      })
      const board = {
        zoomChange: (_zoom: number) => undefined,
        disableOperations: true,
        bindHtmlElement(element: Element | null) {
          place = element
          drawSlide(place, shown)
        },
        disconnect: () => line.close(),
      }
    }),
}
Object.assign(window, { LiveWhiteboard })
