/*
 * Builds the tree of the book corner once at load and hands it out as a table, with access to the
 * boxes by number. Parents are added before their children, since a child takes its parentId and
 * level from the finished parent. One corner, 5 areas, 35 racks and 210 boards make 251 places;
 * boxes fill the tree up to 1000, so there are 749.
 */
import { Table } from '../../core/table'

/** A place in the book corner: the corner, its areas, their racks, the boards of these, and the boxes on them. */
export interface ShelfPlace {
  id: string
  /**
   * '0' for the corner, which has no parent.
   */
  parentId: string
  name: string
  /** "0": nothing can be put there. */
  status: '0' | '1'
  /**
   * Counted from 1 for the corner to 5 for a box.
   */
  treeLevel: number
  /**
   * Counted from 1 among places with the same parent.
   */
  treeOrder: number
}

/**
 * A BigInt, because a number this large would lose its last digits.
 */
const firstId = 1_862_000_000_000_300_001n
const idOf = (index: number) => String(firstId + BigInt(index))

const areas = ['东区', '西区', '南区', '北区', '休息区']
const racksOfArea = 7
const boardsOfRack = 6

function allPlaces(): ShelfPlace[] {
  const places: ShelfPlace[] = []
  const add = (parent: ShelfPlace | undefined, name: string, treeOrder: number) => {
    // The id follows from the length of the list, so the order of the calls fixes the ids.
    const place: ShelfPlace = {
      id: idOf(places.length),
      parentId: parent?.id ?? '0',
      name,
      status: '1',
      treeLevel: (parent?.treeLevel ?? 0) + 1,
      treeOrder,
    }
    places.push(place)
    return place
  }
  const below = (parents: readonly ShelfPlace[], count: number, nameOf: (order: number) => string) =>
    parents.flatMap(parent => Array.from({ length: count }, (_, at) => add(parent, nameOf(at + 1), at + 1)))

  const corner = add(undefined, '图书角', 1)
  const inAreas = areas.map((name, at) => add(corner, name, at + 1))
  const racks = below(inAreas, racksOfArea, order => `${order} 号书架`)
  const boards = below(racks, boardsOfRack, order => `第 ${order} 层`)
  for (let box = 0; places.length < 1000; box++) {
    // Boxes go round the boards: box 0 is the first on board 0, and box 210 is the second there.
    const order = Math.floor(box / boards.length) + 1
    add(boards[box % boards.length], `${order} 号格`, order)
  }
  // Under repair.
  inAreas[3]!.status = '0'
  return places
}
const places = allPlaces()
const boxes = places.filter(({ treeLevel }) => treeLevel === 5)

/** Where books can stand. */
export const placeCount = boxes.length
/**
 * Takes 0 to placeCount - 1; any other number throws.
 */
export const placeIdOf = (box: number) => boxes[box]!.id

export const createShelves = () => new Table<ShelfPlace>('shelf', places)
