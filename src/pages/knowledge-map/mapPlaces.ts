import type { MapGraph } from './mapGraph'
import { isStudy } from './mapNodes'

/** Seen from the member, in pixels. */
export type Place = [x: number, y: number]

const ringRadius = 135
/** An unfolded first node moves out of the ring, so that what belongs to it has room. */
const outside = 300
const firstColumn = 100
const nextColumn = 205
const rowHeight = 40
/** Circles are taller than their rows: every other one steps aside, and courses keep away from them. */
const aside = 62
const besideCircle = 52
/** The name of a course, from its dot outwards. */
export const studyWidth = 195
const circleRadius = 30

const ringPlace = (index: number, count: number): Place => {
  const angle = (2 * Math.PI * index) / count - Math.PI / 2
  return [ringRadius * Math.cos(angle), ringRadius * Math.sin(angle)]
}

/**
 * Where everything lies: the first nodes in a ring around the member, and what unfolds from one of them in columns that
 * lead away from the ring. Names of courses are wide and low: below each other all of them fit on a phone.
 */
export function placesOf({ nodes }: MapGraph): Map<string, Place> {
  const places = new Map<string, Place>()
  const onLevel = (wanted: number) => nodes.filter(({ level }) => level === wanted)
  const ring = onLevel(1)
  ring.forEach(({ name }, index) => places.set(name, ringPlace(index, ring.length)))
  const next = onLevel(2)[0]
  if (!next) return places

  const first = places.get(next.parentId)!
  const side = first[0] < -1 ? -1 : 1
  first[0] = side * outside
  for (let level = 2, column = onLevel(2); column.length; column = onLevel(++level)) {
    const x = outside + firstColumn + (level - 2) * nextColumn
    const [, middle] = places.get(column[0]!.parentId)!
    let y = 0
    const heights = column.map((node, row) => {
      const above = column[row - 1]
      if (above) y += isStudy(above) === isStudy(node) ? rowHeight : besideCircle
      return y
    })
    column.forEach((node, row) => {
      const step = isStudy(node) ? 0 : circleRadius + (row % 2) * aside
      places.set(node.name, [side * (x + step), middle + heights[row]! - y / 2])
    })
  }
  return places
}

/** What lies in the middle of the window: the newest column at its edge, with as much as possible before it. */
export function middleOf({ nodes, path }: MapGraph, places: Map<string, Place>, width: number): Place {
  const tapped = path.at(-1)
  if (!tapped) return [0, 0]
  const [x, y] = places.get(tapped.name)!
  const edges = nodes
    .filter(({ parentId }) => parentId === tapped.name)
    .map(node => Math.abs(places.get(node.name)![0]) + (isStudy(node) ? studyWidth : circleRadius + 10))
  if (!edges.length) return tapped.level === 1 ? [0, 0] : [x, y]
  return [Math.sign(x) * Math.max(...edges.map(edge => edge - width / 2), 0), y]
}
