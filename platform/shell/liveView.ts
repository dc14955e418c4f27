/*
 * Lays a panel with a live picture and a bar of buttons over the page. The caller gets `add` for
 * buttons that come later and `close` to take the panel away. Each call makes a new panel, so a
 * caller must close the old one before it opens another.
 */
import { showLive } from '../live/scripts/film'

/** The phone's own view of a live, laid over the top of the page. */
export function openLiveView(buttons: [label: string, act: () => void][] = []) {
  const place = document.createElement('section')
  place.ariaLabel = 'Phone live room'
  place.style.cssText = `position: fixed; inset: 48px 0 auto; z-index: 1700; height: min(56vw, 56vh);
    background: #0b0f17; color: #fff; font: 13px sans-serif`
  const picture = document.createElement('div')
  picture.style.cssText = 'height: 100%'
  const bar = document.createElement('div')
  bar.style.cssText = 'position: absolute; inset: 0 0 auto; display: flex; background: rgb(11 15 23 / 45%)'
  const add = (label: string, act: () => void) => {
    const button = document.createElement('button')
    button.textContent = button.ariaLabel = label
    button.style.cssText = 'min-width: 44px; height: 44px; padding: 0 8px; color: inherit'
    button.onclick = act
    bar.append(button)
    return button
  }
  for (const [label, act] of buttons) add(label, act)
  place.append(picture, bar)
  document.body.append(place)
  // A browser may refuse to start playback. That is swallowed here, and the panel stays usable
  // without a moving picture.
  void showLive(picture)
    .play()
    .catch(() => undefined)
  return { add, close: () => place.remove() }
}
