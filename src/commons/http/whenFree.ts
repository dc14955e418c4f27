/** Pages ask one thing after the other: only a longer silence means that they have all they need. */
const silence = 300
const longestWait = 20_000

let underWay = 0
let waiting = new Set<() => unknown>()
let timer: ReturnType<typeof setTimeout>

function runWaiting() {
  const due = waiting
  waiting = new Set()
  for (const work of due) work()
}

function listen() {
  clearTimeout(timer)
  if (!underWay) timer = setTimeout(runWaiting, silence)
}

/** What can wait stays back until the exchange has ended. */
export function occupyLine<T>(exchange: Promise<T>): Promise<T> {
  underWay++
  const end = () => {
    underWay--
    listen()
  }
  exchange.then(end, end)
  return exchange
}

/** Does what nobody waits for once the page that is opening has its answers: both share a few connections. */
export function whenFree(work: () => unknown) {
  if (waiting.has(work)) return
  waiting.add(work)
  listen()
  setTimeout(() => waiting.delete(work) && work(), longestWait)
}
