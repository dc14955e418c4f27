/*
 * Builds pictures as SVG text. Each maker takes an icon or a label and returns a `Drawing`, which
 * waits for the accent colour and then puts its content on a sheet of fixed size. Nothing is
 * stored here, so one drawing can be called again with another colour.
 */
import type { LucideIcon } from '@lucide/vue'
import { h, render } from 'vue'

/** The SVG paths of an icon, to place inside another drawing. */
function strokes(icon: LucideIcon, x: number, y: number, size: number, color: string) {
  // Vue renders synchronously into a div that is never attached to the page, so the markup can be
  // read right away.
  const host = document.createElement('div')
  render(h(icon, { x, y, size, color, strokeWidth: 1.5 }), host)
  return host.innerHTML
}

/**
 * The namespace lets the text stand alone as an image, outside an HTML page.
 */
const sheet = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

/** The background: white, tinted with the accent colour, and two circles. */
function ground(width: number, height: number, accent: string) {
  // Both circles run over the edge and are cut off by the sheet: at 320 by 180 the first has its
  // centre at 281.6, 21.6 and a radius of 75.6.
  return (
    `<rect width="100%" height="100%" fill="#fff"/><g fill="${accent}">` +
    `<rect width="100%" height="100%" opacity=".1"/>` +
    `<circle cx="${width * 0.88}" cy="${height * 0.12}" r="${height * 0.42}" opacity=".06"/>` +
    `<circle cx="${width * 0.1}" cy="${height * 1.02}" r="${height * 0.5}" opacity=".05"/></g>`
  )
}

/** A sheet of paper, 64 by 80, with the file type on it. */
const paper = (x: number, y: number, label: string, accent: string) =>
  `<g transform="translate(${x} ${y})">` +
  `<path d="M6 0h38l20 20v54a6 6 0 0 1-6 6H6a6 6 0 0 1-6-6V6a6 6 0 0 1 6-6Z" fill="#fff" stroke="${accent}" stroke-opacity=".35" stroke-width="2"/>` +
  `<path d="M44 0v14a6 6 0 0 0 6 6h14Z" fill="${accent}" opacity=".35"/>` +
  `<rect x="-6" y="38" width="52" height="24" rx="4" fill="${accent}"/>` +
  `<text x="20" y="55" text-anchor="middle" font-family="sans-serif" font-weight="600" font-size="${label.length > 3 ? 14 : 16}" fill="#fff">${label}</text></g>`

export type Drawing = (accent: string) => string

/** The cover of a card. */
export const cover =
  (icon: LucideIcon): Drawing =>
  accent =>
    sheet(320, 180, ground(320, 180, accent) + strokes(icon, 128, 58, 64, accent))

/**
 * The icon is centred: (690 - 96) / 2 = 297 and (300 - 96) / 2 = 102.
 */
export const banner =
  (icon: LucideIcon): Drawing =>
  accent =>
    sheet(690, 300, ground(690, 300, accent) + strokes(icon, 297, 102, 96, accent))

/** A small square picture, for members and symbols. */
export const badge =
  (icon: LucideIcon): Drawing =>
  accent =>
    sheet(
      120,
      120,
      `<rect width="120" height="120" fill="#fff"/><rect width="120" height="120" fill="${accent}" opacity=".12"/>` +
        strokes(icon, 30, 30, 60, accent),
    )

/**
 * The label strip sticks out 6 to the left of the paper, so a width of 70 is centred: (320 - 70) /
 * 2 + 6 = 131.
 */
export const documentCover =
  (label: string): Drawing =>
  accent =>
    sheet(320, 180, ground(320, 180, accent) + paper(131, 50, label, accent))

export const documentBadge =
  (label: string): Drawing =>
  accent =>
    sheet(120, 120, ground(120, 120, accent) + paper(31, 20, label, accent))

/** Only the file, for lists. */
export const documentIcon =
  (label: string): Drawing =>
  accent =>
    sheet(80, 84, paper(12, 2, label, accent))
