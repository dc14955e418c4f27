import type { OrganizationRecord } from '../records/directory'

/** A department with its position in the tree. */
export interface OrganizationItem extends OrganizationRecord {
  title: string
  key: string
  isLeaf: boolean
  /** The names of all departments from the top to this one. */
  titlePath: string
  children?: OrganizationItem[]
}

const itemOf = (record: OrganizationRecord, above?: OrganizationItem): OrganizationItem => ({
  ...record,
  title: record.name,
  key: record.id,
  isLeaf: !record.isParent,
  titlePath: above ? `${above.titlePath}->${record.name}` : record.name,
})

/** Builds a tree from a flat list. Records whose parent is missing are at the top level. */
export function buildTree(records: readonly OrganizationRecord[]): OrganizationItem[] {
  const byId = new Map(records.map(record => [record.id, itemOf(record)]))
  const tops: OrganizationItem[] = []
  for (const item of byId.values()) {
    const parent = item.parentId === item.id ? undefined : byId.get(item.parentId ?? '')
    if (!parent) tops.push(item)
    else {
      parent.isLeaf = false
      ;(parent.children ??= []).push(item)
    }
  }
  const name = (items: readonly OrganizationItem[], above?: OrganizationItem) => {
    for (const item of items) {
      if (above) item.titlePath = `${above.titlePath}->${item.name}`
      name(item.children ?? [], item)
    }
  }
  name(tops)
  return tops
}

/** The children of a department, loaded on demand. */
export const itemsBelow = (above: OrganizationItem, records: readonly OrganizationRecord[]) =>
  records.map(record => itemOf(record, above))
