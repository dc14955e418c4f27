import type { Directive } from 'vue'
import { wantsLessMotion } from '@/commons/utils/env'
import './directives.css'

/** How numbers up to a limit are counted: the step, and the milliseconds between two steps. */
const paces = [
  { limit: 50, step: 1, period: 100 },
  { limit: 100, step: 3, period: 20 },
  { limit: 500, step: 5, period: 20 },
  { limit: 1000, step: 10, period: 20 },
  { limit: 5000, step: 30, period: 20 },
  { limit: 220_000, step: 100, period: 20 },
]

const counters = new WeakMap<HTMLElement, ReturnType<typeof setInterval>>()

function write(element: HTMLElement, count: number) {
  const text = document.createElement('span')
  text.textContent = String(count)
  element.replaceChildren(text)
}

/** Counts up to the number that stands in the element, or is given. */
export const incrementByAnimate: Directive<HTMLElement, number | string | undefined> = {
  mounted(element, { value }) {
    const written = parseFloat(element.textContent ?? '')
    const target = Number.isNaN(written) ? Number(value) || 0 : written
    const pace = paces.find(({ limit }) => target <= limit)
    if (!target || !pace || wantsLessMotion()) return write(element, target)
    let count = 1
    const timer = setInterval(() => {
      count = Math.min(count + pace.step, target)
      write(element, count)
      if (count === target) clearInterval(timer)
    }, pace.period)
    counters.set(element, timer)
  },
  beforeUnmount: element => clearInterval(counters.get(element)),
}

/** Moves a size to the given per cent; the class holds the transition and goes with it. */
const moved = (
  property: 'width' | 'insetInlineStart',
  className: string,
  applies: (value: unknown) => boolean,
): Directive<HTMLElement, number | string | undefined> => {
  function move(element: HTMLElement, value: unknown) {
    if (!applies(value)) return
    element.classList.remove(className)
    // Reading a size makes the browser apply the styles without the class first, so that the change is animated.
    void element.offsetWidth
    element.classList.add(className)
    element.style[property] = `${value}%`
    element.addEventListener('transitionend', () => element.classList.remove(className), { once: true })
  }
  return {
    mounted(element, { value }) {
      if (applies(value)) element.style[property] = '0%'
      move(element, value)
    },
    updated(element, { value, oldValue }) {
      if (value !== oldValue) move(element, value)
    },
  }
}

export const widthByAnimate = moved('width', 'directives-to-width', () => true)
export const leftByAnimate = moved('insetInlineStart', 'directives-to-left', value => Boolean(Number(value)))
