/** The slides that every demo lecture shows, drawn into their place. */
const slides = [
  ['今天聊什么', '三个真实的需求', '取舍的原则', '你的问题'],
  ['先看价值', '谁会用到它', '多久用一次', '没有它会怎样'],
  ['再看成本', '现在做要多久', '以后做会更贵吗', '能不能先做一半'],
  ['谢谢大家', '把问题写在问答里', '回放稍后上线'],
]

/**
 * Draws one slide, taking numbers from zero up and starting over after the last: with four slides,
 * 5 % 4 = 1 gives the second. The first string is the heading, the rest are its points.
 */
export function drawSlide(place: Element | null | undefined, number: number) {
  if (!place) return
  const [title, ...points] = slides[number % slides.length]!
  const list = document.createElement('ul')
  list.style.cssText = 'margin: 12px 0 0; padding-inline-start: 20px; list-style: disc; line-height: 2'
  for (const point of points) list.append(Object.assign(document.createElement('li'), { textContent: point }))
  const heading = Object.assign(document.createElement('h3'), { textContent: title })
  heading.style.cssText = 'font-size: 22px'
  const slide = document.createElement('div')
  slide.style.cssText = `display: flex; flex-direction: column; justify-content: center; width: 100%; height: 100%;
    min-height: 200px; padding: 24px; background: #f7fafc; color: #1d2129`
  slide.append(heading, list)
  // Replaces whatever the place held, so the same slide can be drawn again without piling up.
  place.replaceChildren(slide)
}
