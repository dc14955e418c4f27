/** A category as services know it. */
export interface TreeCategory {
  id: string
  /** Of the first level: the tree's own id. */
  parentId: string
  name: string
  level: number
}

/** Reads categories from a text in which each step to the right is a level. */
export function readTree(tree: string, text: string): TreeCategory[] {
  const above: string[] = []
  const counts: number[] = []
  return text
    .trim()
    .split('\n')
    .map(line => {
      const level = line.search(/\S/) / 2
      counts.length = above.length = level + 1
      counts[level] = (counts[level] ?? 0) + 1
      const parentId = above[level - 1] ?? tree
      const id = level ? `${parentId}-${counts[level]}` : `category-${tree.slice(-4)}-${counts[level]}`
      above[level] = id
      return { id, parentId, name: line.trim(), level: level + 1 }
    })
}
