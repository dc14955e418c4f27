import { nextTick, type Directive } from 'vue'

/** The clean-up function of each element's directive. */
const endings = new WeakMap<HTMLElement, () => void>()

const onFocus = (run: (element: HTMLElement) => () => void): Directive<HTMLElement> => ({
  mounted(element) {
    let stop = () => {}
    const start = () => {
      stop()
      stop = run(element)
    }
    element.addEventListener('focus', start)
    endings.set(element, () => {
      stop()
      element.removeEventListener('focus', start)
    })
  },
  beforeUnmount: element => endings.get(element)?.(),
})

/** Scrolls a field above the keyboard when that has opened. */
export const inputIntoViewDirective = onFocus(element => {
  const timers = [
    setTimeout(() => element.focus(), 100),
    setTimeout(() => {
      element.scrollIntoView()
      element.focus()
    }, 400),
  ]
  return () => timers.forEach(clearTimeout)
})

const isInWindow = (element: HTMLElement) => {
  const { width, height, bottom, right } = element.getBoundingClientRect()
  return width > 0 && height > 0 && bottom <= innerHeight && right <= innerWidth
}

/** A limit, as a hidden or very high element can never be completely visible. */
const mostTries = 10

/** Scrolls a focused field into view until it can be seen whole. */
export const scrollToView = onFocus(element => {
  let tries = 0
  const timer = setInterval(() => {
    element.scrollIntoView(false)
    if (isInWindow(element) || ++tries === mostTries) clearInterval(timer)
  }, 300)
  return () => clearInterval(timer)
})

/** The page opens with the cursor in this field, or in the one inside this element; `false` leaves it out. */
export const vFocus: Directive<HTMLElement, boolean | undefined> = {
  async mounted(element, { value = true }) {
    if (!value) return
    // The sheet around it is shown only after its content.
    await nextTick()
    const field = element.matches('input, textarea') ? element : element.querySelector('input, textarea')
    ;(field as HTMLElement | null)?.focus({ preventScroll: true })
  },
}
