import { shallowRef } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { TreeEntry } from '../../../records/trees'
import { say } from '../../../service/words'
import type { useTreeData } from './useTreeData'

/** Entries dragged onto others, or to their places. */
export function useTreeDrag(tree: ReturnType<typeof useTreeData>) {
  const dragged = shallowRef<TreeEntry>()
  const over = shallowRef<{ entry: TreeEntry; isInto: boolean }>()

  function drop() {
    const [entry, target] = [dragged.value, over.value]
    dragged.value = over.value = undefined
    if (!entry || !target || entry === target.entry) return
    if (tree.isWithin(target.entry, entry))
      return say(t('lkh.client.tables.cannotMoveInto'), { type: 'warning' })
    if (String(target.entry.status) !== '0') void tree.move(entry, target.entry, target.isInto)
  }

  return {
    dragged,
    over,
    start(event: DragEvent, entry: TreeEntry) {
      event.dataTransfer?.setData('text/plain', String(entry.title ?? ''))
      dragged.value = entry
    },
    /** The middle of a row takes what is dropped in; its edges, beside it. */
    follow(event: DragEvent, entry: TreeEntry) {
      if (!dragged.value) return
      event.preventDefault()
      const { top, height } = (event.currentTarget as HTMLElement).getBoundingClientRect()
      const place = (event.clientY - top) / height
      const isInto = place > 0.25 && place < 0.75
      if (over.value?.entry !== entry || over.value.isInto !== isInto) over.value = { entry, isInto }
    },
    drop,
    end: () => void (dragged.value = over.value = undefined),
  }
}
