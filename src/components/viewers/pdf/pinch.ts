interface Pinch {
  /** The change of the distance between the fingers since the last call, and the point between them. */
  pinched(factor: number, origin: [x: number, y: number]): void
}

/** Reports a pinch gesture on an element, and prevents the browser's own zoom. */
export function followPinch(element: HTMLElement, { pinched }: Pinch) {
  let distance = 0
  const measure = ([first, second]: TouchList) =>
    Math.hypot(first!.clientX - second!.clientX, first!.clientY - second!.clientY)

  element.addEventListener('touchstart', ({ touches }) => {
    if (touches.length === 2) distance = measure(touches)
  })
  element.addEventListener(
    'touchmove',
    event => {
      const { touches } = event
      if (touches.length !== 2 || !distance) return
      event.preventDefault()
      const [first, second] = touches
      const now = measure(touches)
      pinched(now / distance, [
        (first!.clientX + second!.clientX) / 2,
        (first!.clientY + second!.clientY) / 2,
      ])
      distance = now
    },
    { passive: false },
  )
}
