/*
 * Draws a book's cover as an SVG string. The category picks the ground and ink colours, the title
 * is cut into short lines, and a number spread from the title turns the pale figure behind them.
 * Title and author go through escapeHtml because they are placed straight into markup.
 */
import { escapeHtml } from '../../core/page'
import { spread } from '../items'
import type { Book } from './books'

const colours: Record<string, [string, string]> = {
  管理: ['#1f3a5f', '#e9b44c'],
  技术: ['#0f4c4a', '#8fd3c8'],
  文学: ['#7a2e3a', '#f3d9c4'],
  历史: ['#5a4327', '#e8cf9f'],
  心理: ['#3d3a6b', '#c9c2f0'],
  生活: ['#2f5d3a', '#f2e3a0'],
}

const lineLength = 5
/**
 * The u flag counts whole code points, so a rare character is not cut in half. Twelve characters
 * give lines of 5, 5 and 2, and whatever follows the twentieth is dropped.
 */
const linesOf = (title: string) => (title.match(new RegExp(`.{1,${lineLength}}`, 'gu')) ?? []).slice(0, 4)

/** A book's cover, drawn from its title. */
export function coverOf({ title, author, category }: Book): string {
  // The category has to be a key of the colours above; taking a pair from undefined would throw.
  const [ground, ink] = colours[category]!
  const turn = spread(title, 0, 360)
  const lines = linesOf(title).map(
    (line, index) => `<tspan x="18" y="${58 + index * 30}">${escapeHtml(line)}</tspan>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 180 240" font-family="'Noto Serif CJK SC','Songti SC',serif" fill="${ink}">
<rect width="180" height="240" fill="${ground}"/>
<g transform="rotate(${turn} 130 190)" opacity=".28"><circle cx="130" cy="190" r="62"/><rect x="60" y="150" width="90" height="16"/></g>
<rect x="18" y="22" width="28" height="3"/>
<text font-size="24" font-weight="600">${lines.join('')}</text>
<text x="18" y="220" font-size="12">${escapeHtml(author)}</text>
</svg>`
}
