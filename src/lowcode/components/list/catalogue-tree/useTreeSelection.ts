/*
 * Keeps the selection in the page's data under selectedTree and mirrors its ids in a set for quick
 * lookup. Choosing only writes to the page's data; the watcher then updates the set, also when
 * something else changes the selection.
 */
import { shallowReactive, watch } from 'vue'
import { claimNow } from '../../../page/claims'
import { usePage } from '../../../page/pageInterface'
import { valuePlace } from '../../../page/places'
import type { TreeAttr, TreeEntry } from '../../../records/trees'
import { placeOf, type NodeProps } from '../../nodeProps'
import { keyOf } from './branches'

/** The selected entries. Selecting an entry does not select its children. */
export function useTreeSelection(props: Readonly<NodeProps>) {
  const page = usePage()
  const { uid } = props.compData.compAttr
  const stored = (): readonly TreeEntry[] => page.saasData[uid]?.selectedTree ?? []
  const save = (selectedTree: readonly TreeEntry[]) =>
    page.updateSaasData({ uid, value: { ...page.saasData[uid], selectedTree } })

  const chosen = shallowReactive(new Set<string>())
  // Runs synchronously, so the set already matches when choose or isChosen reads it right after a
  // change.
  watch(
    stored,
    now => {
      const keys = new Set(now.map(({ id }) => keyOf(id)))
      // Only differences are applied, so that unchanged ids trigger no updates.
      for (const key of chosen) if (!keys.has(key)) chosen.delete(key)
      for (const key of keys) chosen.add(key)
    },
    { immediate: true, flush: 'sync' },
  )

  return {
    isChosen: (entry: TreeEntry) => chosen.has(keyOf(entry.id)),
    choose(entry: TreeEntry) {
      claimNow(page, valuePlace(uid, 'selectedTree'))
      const isSeveral = (props.compData.compAttr as TreeAttr).checkType === 'checkbox'
      const others = stored().filter(({ id }) => keyOf(id) !== keyOf(entry.id))
      if (!isSeveral) {
        // Selecting the same entry again raises no event.
        if (chosen.has(keyOf(entry.id))) return
        save([entry])
      } else save(chosen.has(keyOf(entry.id)) ? others : [...others, entry])
      // With checkboxes this is also raised when an entry is deselected, with that entry as
      // parameter.
      void props.trigFunc('change', props.compData.actionModel, { ...placeOf(props), eventParams: entry })
    },
    clear: () => save([]),
  }
}
