/** A page sends requests one after another. It has loaded when none has been running for this many milliseconds. */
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

/** Registers a running request: background work waits for its end. */
export function occupyLine<T>(exchange: Promise<T>): Promise<T> {
  underWay++
  const end = () => {
    underWay--
    listen()
  }
  exchange.then(end, end)
  return exchange
}

/** Runs background work when the page has loaded, as browsers only allow a few connections at once. */
export function whenFree(work: () => unknown) {
  if (waiting.has(work)) return
  waiting.add(work)
  listen()
  setTimeout(() => waiting.delete(work) && work(), longestWait)
}
