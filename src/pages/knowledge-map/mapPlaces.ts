import type { MapGraph } from './mapGraph'
import { isStudy } from './mapNodes'

/** Seen from the member, in pixels of a 375-pixel screen. */
export type Place = [x: number, y: number]

const ringRadius = 116
export const firstSize = 72
/** What unfolds starts this far above what it belongs to. */
const gap = 10
const circleSpace = { width: 86, height: 64 }
/** The name of a course, from its dot beside the trunk outwards. */
export const studyWidth = 176
export const studyHeight = 42
const besideTrunk = 8

/** Circles stand in rows of four and three, so that links pass between them. */
function rowsOf<T>(circles: readonly T[]): T[][] {
  const rows: T[][] = []
  for (let from = 0; from < circles.length; from += rows.at(-1)!.length)
    rows.push(circles.slice(from, from + (rows.length % 2 ? 3 : 4)))
  return rows
}

/**
 * Where everything lies: the first nodes in a ring around the member, and what unfolds from one of them above it, as a
 * tree. The ring turns its unfolded node to the top. Courses hang on both sides of the trunk: a phone has room for two.
 */
export function placesOf({ nodes }: MapGraph): Map<string, Place> {
  const places = new Map<string, Place>()
  const onLevel = (wanted: number) => nodes.filter(({ level }) => level === wanted)
  const ring = onLevel(1)
  const unfolded = onLevel(2)[0]?.parentId
  const topmost = Math.max(
    ring.findIndex(({ name }) => name === unfolded),
    0,
  )
  ring.forEach(({ name }, index) => {
    const angle = (2 * Math.PI * (index - topmost)) / ring.length - Math.PI / 2
    places.set(name, [ringRadius * Math.cos(angle), ringRadius * Math.sin(angle)])
  })

  let top = -ringRadius - firstSize / 2
  for (let level = 2, found = onLevel(2); found.length; found = onLevel(++level)) {
    top -= gap
    for (const row of rowsOf(found.filter(node => !isStudy(node)))) {
      const middle = (row.length - 1) / 2
      row.forEach(({ name }, index) =>
        places.set(name, [(index - middle) * circleSpace.width, top - circleSpace.height / 2]),
      )
      top -= circleSpace.height
    }
    found.filter(isStudy).forEach(({ name }, index) => {
      const isLeft = index % 2 === 1
      if (!isLeft) top -= studyHeight
      places.set(name, [isLeft ? -besideTrunk : besideTrunk, top + studyHeight / 2])
    })
  }
  return places
}

/** What lies in the middle of the window: the member, or as much above them as brings the newest branch into sight. */
export function middleOf(places: Map<string, Place>, height: number): Place {
  const top = Math.min(...[...places.values()].map(([, y]) => y)) - circleSpace.height / 2
  return [0, Math.min(0, top + height / 2)]
}
