// Talks to the player that shows this item; without one the pages still work.
function findPlayer(from) {
  // Climbs at most ten frames; the top window is its own parent, which ends the climb.
  for (let frame = from, depth = 0; frame && depth < 10; frame = frame.parent, depth++) {
    try {
      if (frame.API) return frame.API
    } catch {
      return null // a frame of another origin
    }
    if (frame === frame.parent) break
  }
  return null
}

const player = findPlayer(window) || (window.opener && findPlayer(window.opener))
const started = Date.now()
/**
 * The player answers in strings, so true is compared as text.
 */
let open = Boolean(player) && String(player.LMSInitialize('')) === 'true'

const read = name => (open ? String(player.LMSGetValue(name)) : '')

function write(values) {
  if (!open) return
  for (const name in values) player.LMSSetValue(name, String(values[name]))
  player.LMSCommit('')
}

const isDone = () => ['completed', 'passed'].includes(read('cmi.core.lesson_status'))
// A finished lesson keeps its status when it is opened again.
if (open && !isDone()) write({ 'cmi.core.lesson_status': 'incomplete' })

addEventListener('pagehide', () => {
  if (!open) return
  // 3725 seconds are reported as 01:02:05.
  const spent = Math.round((Date.now() - started) / 1000)
  const two = value => String(value).padStart(2, '0')
  write({
    'cmi.core.session_time': `${two(Math.floor(spent / 3600))}:${two(Math.floor(spent / 60) % 60)}:${two(spent % 60)}`,
  })
  // Finishing ends the session, so the time is written before it. Clearing open stops a second
  // pagehide from reporting again.
  player.LMSFinish('')
  open = false
})
