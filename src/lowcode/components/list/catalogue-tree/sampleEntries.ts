/*
 * Builds a flat list with three levels, linked by parentId.
 */
import type { TreeEntry } from '../../../records/trees'

/**
 * Entries are enabled by default; useTreeDrag ignores drops on those with status '0'.
 */
const entry = (id: string, parentId: string, treeLevel: number, title: string, status = '1'): TreeEntry => ({
  id,
  parentId,
  treeLevel,
  title,
  status,
})

/** Sample entries for the designer. */
export const sampleEntries: readonly TreeEntry[] = [
  entry('0-0', '', 1, '目录'),
  entry('0-0-0', '0-0', 2, '目录一', '0'),
  entry('0-0-0-0', '0-0-0', 3, '目录一之一'),
  entry('0-0-0-1', '0-0-0', 3, '目录一之二'),
  entry('0-0-1', '0-0', 2, '目录二'),
  entry('0-0-1-0', '0-0-1', 3, '目录二之一'),
]
