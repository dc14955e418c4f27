import type { TreeEntry } from '../../../records/trees'

export const keyOf = (id: unknown) => String(id ?? '')
export const levelOf = ({ treeLevel, level }: TreeEntry) => Number(treeLevel ?? level) || 0

/**
 * Groups entries by parent, in the order of the list. Entries whose parent is not in the list are roots, under the key
 * "".
 */
export function branchesOf(entries: readonly TreeEntry[]) {
  const ids = new Set(entries.map(({ id }) => keyOf(id)))
  const branches = new Map<string, TreeEntry[]>()
  for (const entry of entries) {
    const parent = keyOf(entry.parentId)
    const key = ids.has(parent) && parent !== keyOf(entry.id) ? parent : ''
    if (!branches.has(key)) branches.set(key, [])
    branches.get(key)!.push(entry)
  }
  return branches
}
export type Branches = ReturnType<typeof branchesOf>

export const rootKey = ''

/** The ids of all entries down to a level, without branches that cannot be expanded. */
export function idsDownTo(branches: Branches, depth: number, key = rootKey): string[] {
  return (branches.get(key) ?? []).flatMap(entry => {
    if (entry.DirectoryExpandStatus === false) return []
    const id = keyOf(entry.id)
    return [id, ...(levelOf(entry) < depth ? idsDownTo(branches, depth, id) : [])]
  })
}

/** The ids of an entry and all its descendants. */
export const branchIds = (branches: Branches, id: string): string[] => [
  id,
  ...(branches.get(id) ?? []).flatMap(entry => branchIds(branches, keyOf(entry.id))),
]

/** Replaces the children of an entry. */
export function withChildren(
  entries: readonly TreeEntry[],
  parent: TreeEntry,
  loaded: readonly TreeEntry[],
): TreeEntry[] {
  const own = branchesOf(loaded)
  const top = new Set(own.get(rootKey))
  const came = loaded.map(entry => (top.has(entry) ? { ...entry, parentId: parent.id } : entry))
  const cameIds = new Set(came.map(({ id }) => keyOf(id)))
  const before = branchesOf(entries)
  // Entries that still exist keep their loaded children.
  const gone = new Set(
    (before.get(keyOf(parent.id)) ?? [])
      .filter(({ id }) => !cameIds.has(keyOf(id)))
      .flatMap(({ id }) => branchIds(before, keyOf(id))),
  )
  return [...entries.filter(({ id }) => !gone.has(keyOf(id)) && !cameIds.has(keyOf(id))), ...came]
}

export interface Move {
  id: TreeEntry['id']
  parentId: TreeEntry['parentId']
  treeLevel: unknown
  treeOrder: number
}

const highest = (siblings: readonly TreeEntry[] = []) =>
  Math.max(0, ...siblings.map(({ treeOrder }) => Number(treeOrder) || 0))

/** The request for a drop: into the target, or to its position among its siblings. */
export function moveTo(branches: Branches, dragged: TreeEntry, target: TreeEntry, isInto: boolean): Move {
  const { id } = dragged
  const treeLevel = target.treeLevel ?? target.level
  if (isInto)
    return {
      id,
      parentId: target.id,
      treeLevel,
      treeOrder: highest(branches.get(keyOf(target.id))) + 1,
    }
  const parentId = target.parentId ?? branches.get(rootKey)?.[0]?.parentId
  const siblings = [...branches.values()].find(list => list.includes(target))
  const most = highest(siblings)
  const order = Number(target.treeOrder) || 0
  return { id, parentId, treeLevel, treeOrder: order >= most ? most + 1 : order }
}

/** The list after a move. Siblings behind the new position get the next order number, as on the server. */
export function afterMove(entries: readonly TreeEntry[], { id, parentId, treeOrder }: Move): TreeEntry[] {
  const dragged = entries.find(entry => keyOf(entry.id) === keyOf(id))!
  const isSibling = (entry: TreeEntry) => entry !== dragged && keyOf(entry.parentId) === keyOf(parentId)
  const orderOf = (entry: TreeEntry) => Number(entry.treeOrder) || 0
  const above = entries.find(entry => keyOf(entry.id) === keyOf(parentId))
  const deeper = (above ? levelOf(above) + 1 : 1) - levelOf(dragged)
  const branch = new Set(branchIds(branchesOf(entries), keyOf(id)))
  const moved = entries.map(entry => {
    if (branch.has(keyOf(entry.id))) {
      const within = { ...entry, treeLevel: levelOf(entry) + deeper }
      return entry === dragged ? { ...within, parentId, treeOrder } : within
    }
    return isSibling(entry) && orderOf(entry) >= treeOrder
      ? { ...entry, treeOrder: orderOf(entry) + 1 }
      : entry
  })
  const siblings = moved
    .filter(entry => keyOf(entry.parentId) === keyOf(parentId))
    .sort((one, other) => orderOf(one) - orderOf(other))
  return [...moved.filter(entry => !siblings.includes(entry)), ...siblings]
}
