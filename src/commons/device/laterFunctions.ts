/** Polyfills for functions newer than 2020 that the client and its packages use, for the page and for workers. */

function add(place: object | undefined, functions: object) {
  // Looks up inherited names too, so a function that exists already stays. A missing place, such
  // as the canvas in a worker, is skipped.
  for (const [name, value] of Object.entries(functions))
    if (place && !(name in place))
      Object.defineProperty(place, name, { value, configurable: true, writable: true })
}

/**
 * Goes down into arrays and plain objects only; a Date or a Map is passed on as the same object.
 */
function copy(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copy)
  if (Object.prototype.toString.call(value) !== '[object Object]') return value
  return Object.fromEntries(Object.entries(value as object).map(([key, held]) => [key, copy(held)]))
}

/**
 * For three items, at(-1) reads index 3 - 1 = 2. A place that is not a number counts as 0.
 */
function at(this: ArrayLike<unknown>, place: number) {
  const whole = Math.trunc(place) || 0
  return this[whole < 0 ? this.length + whole : whole]
}

function findLast(this: unknown[], fits: (value: unknown, index: number, all: unknown[]) => unknown) {
  return this.filter(fits).at(-1)
}

function timeout(milliseconds: number) {
  const controller = new AbortController()
  setTimeout(() => controller.abort(), milliseconds)
  return controller.signal
}

const canvas = self.CanvasRenderingContext2D?.prototype

add(self, { structuredClone: copy })
add(Object, { hasOwn: (holder: object, key: string) => Object.prototype.hasOwnProperty.call(holder, key) })
add(Array.prototype, { at, findLast })
add(String.prototype, { at })
// The prototype that all kinds of typed arrays share, so one entry serves them all.
add(Object.getPrototypeOf(Int8Array.prototype), { at })
add(self.AbortSignal, { timeout })
add(canvas, { roundRect: canvas?.rect })

export {}
