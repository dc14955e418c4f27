interface Pinch {
  /** The distance of the fingers, compared with the last report, and the place between them. */
  pinched(factor: number, origin: [x: number, y: number]): void
}

/** Reports two fingers that move apart or together on an element. What the browser would make of them stays away. */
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
