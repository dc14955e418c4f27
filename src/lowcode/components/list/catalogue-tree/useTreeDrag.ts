import { shallowRef } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { TreeEntry } from '../../../records/trees'
import { say } from '../../../service/words'
import type { useTreeData } from './useTreeData'

/** Moves entries by drag and drop or by keyboard. */
export function useTreeDrag(tree: ReturnType<typeof useTreeData>) {
  const dragged = shallowRef<TreeEntry>()
  const over = shallowRef<{ entry: TreeEntry; isInto: boolean }>()

  function place(entry: TreeEntry, target: TreeEntry, isInto: boolean) {
    if (entry === target) return
    if (tree.isWithin(target, entry)) return say(t('lkh.client.tables.cannotMoveInto'), { type: 'warning' })
    if (String(target.status) !== '0') void tree.move(entry, target, isInto)
  }
  function drop() {
    const [entry, target] = [dragged.value, over.value]
    dragged.value = over.value = undefined
    if (entry && target) place(entry, target.entry, target.isInto)
  }

  /**
   * Moves an entry by keyboard: up or down among its siblings, into the previous one, or out to the level of its
   * parent.
   */
  function shift(entry: TreeEntry, way: 'up' | 'down' | 'in' | 'out') {
    const siblings = tree.siblingsOf(entry)
    const at = siblings.indexOf(entry)
    const [before, next] = [siblings[at - 1], siblings[at + 1]]
    // Moving down is the same as moving the next sibling up.
    if (way === 'down') return next && place(next, entry, false)
    const target = way === 'out' ? tree.parentOf(entry) : before
    if (target) place(entry, target, way === 'in')
  }

  return {
    dragged,
    over,
    start(event: DragEvent, entry: TreeEntry) {
      event.dataTransfer?.setData('text/plain', String(entry.title ?? ''))
      dragged.value = entry
    },
    /** Dropping on the middle of a row moves into that entry, near its edges beside it. */
    follow(entry: TreeEntry, row: Element, y: number) {
      const { top, height } = row.getBoundingClientRect()
      const place = (y - top) / height
      const isInto = place > 0.25 && place < 0.75
      if (over.value?.entry !== entry || over.value.isInto !== isInto) over.value = { entry, isInto }
    },
    drop,
    shift,
    end: () => void (dragged.value = over.value = undefined),
  }
}
