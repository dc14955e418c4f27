/*
 * Keeps the entries of a tree as one flat list and derives the branches and the visible rows from
 * it. A load replaces the whole list, opening an entry fetches missing children, a refresh reloads
 * the entry used last, and a move changes the list once its request has succeeded. After a load,
 * the configured actions run and the list is published to the page's data. Loads of children
 * belong to the latest load of the list, and their results are dropped when a newer one has begun.
 */
import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { pageData, usePage } from '../../../page/pageInterface'
import { nextAct, type Doer } from '../../../page/claims'
import type { InterfaceInfo } from '../../../records/params'
import type { TreeAttr, TreeEntry } from '../../../records/trees'
import type { Pagination } from '../../../values/mapping'
import type { NodeProps } from '../../nodeProps'
import { useBoundRequest } from '../useBoundRequest'
import {
  afterMove,
  branchesOf,
  branchIds,
  idsDownTo,
  keyOf,
  levelOf,
  moveTo,
  rootKey,
  withChildren,
} from './branches'
import { getRightValue, listIn, replyWith } from './replyEntries'
import { newestOnly } from '@/commons/utils/calls'

/** A visible entry with its level. */
export interface TreeRow {
  entry: TreeEntry
  /**
   * Counted from 1 at the roots while walking the tree, so it does not depend on the entry's own
   * treeLevel.
   */
  depth: number
}

/** The entries of a tree. Children can be loaded when their parent is expanded. */
export function useTreeData(props: Readonly<NodeProps>) {
  const page = usePage()
  const request = useBoundRequest(props)
  const attributes = () => props.compData.compAttr as TreeAttr
  const { uid } = props.compData.compAttr

  // Only replacing the array updates the branches and rows; a change inside it would go unnoticed.
  const entries = shallowRef<readonly TreeEntry[]>([])
  const branches = computed(() => branchesOf(entries.value))
  const expandedKeys = shallowReactive(new Set<string>())
  // Entries whose children have been fetched. One that is in here but has no children is known to
  // be a leaf.
  const loadedKeys = shallowReactive(new Set<string>())
  /** Entries whose children are loading. */
  const waiting = shallowReactive(new Set<string>())
  const searchVal = ref('')
  const isLoading = ref(false)
  const failure = shallowRef<unknown>()
  /** The entry that was expanded, clicked or dropped on last. */
  let activeItem: TreeEntry | undefined

  const childrenOf = (entry: TreeEntry) => branches.value.get(keyOf(entry.id))
  function canExpand(entry: TreeEntry) {
    if (entry.DirectoryExpandStatus === false) return false
    if (childrenOf(entry) || entry.isParent) return true
    const { LazyData, layersNumber = 1 } = attributes()
    // The first layersNumber levels arrive together, so only entries on the last of them or deeper
    // may have unknown children. With 2, a childless entry on level 1 is a leaf, while one on
    // level 2 can be expanded until its children have been requested.
    return Boolean(LazyData) && levelOf(entry) >= layersNumber && !loadedKeys.has(keyOf(entry.id))
  }

  const rows = computed(() => {
    const shown: TreeRow[] = []
    const add = (key: string, depth: number) => {
      for (const entry of branches.value.get(key) ?? []) {
        shown.push({ entry, depth })
        // Descendants of a collapsed entry are skipped but keep their own expanded state for when
        // it is opened again.
        if (expandedKeys.has(keyOf(entry.id))) add(keyOf(entry.id), depth + 1)
      }
    }
    add(rootKey, 1)
    return shown
  })

  /**
   * Writes all entries to the page's data. This is repeated after the actions, because they may have written only the
   * newly loaded ones.
   */
  const publish = () =>
    page.updateSaasData({
      uid,
      value: { ...page.saasData[uid], allTreeData: entries.value, id: entries.value[0]?.id ?? '' },
    })

  const read = (reply: unknown) => {
    const { saasData, systemList } = pageData(page)
    return getRightValue(reply, attributes().returnActions, { saasData, systemList })
  }
  async function ask(values: Pagination) {
    const reply = await request.ask(attributes(), { current: 1, ...values }, answer =>
      listIn(answer, attributes().returnActions),
    )
    return { reply, found: read(reply) }
  }
  async function follow(reply: unknown, doer: Doer) {
    await request.succeed(attributes(), reply, doer)
    publish()
  }

  /** Expands the configured number of levels, or all search results. */
  function openStart(isFirst: boolean) {
    const { LazyData, layersopen = 0, layersNumber = 1 } = attributes()
    // idsDownTo returns the roots even for depth 0, hence the checks below before each call for a
    // lazy tree.
    const add = (keys: Set<string>, depth: number) =>
      idsDownTo(branches.value, depth).forEach(key => keys.add(key))
    if (searchVal.value) {
      add(expandedKeys, 100)
      add(loadedKeys, 100)
    } else if (isFirst && LazyData) {
      if (layersopen > 0) add(expandedKeys, Number(layersopen))
      // With 3 levels loaded, the children of levels 1 and 2 are known, but those of level 3 still
      // have to be requested. With 1, nothing may be marked, or the roots could not be expanded.
      if (layersNumber > 1) add(loadedKeys, layersNumber - 1)
    }
  }

  /** Race: responses to an earlier load are ignored. */
  const turns = newestOnly()
  // Shared with loadChildren, which uses it to notice that the list has been replaced meanwhile.
  let isCurrent = turns.begin()
  async function load(isAnew: boolean, by?: Doer) {
    const { LazyData, layersNumber = 1, interfaceInfo } = attributes()
    // Without an address nothing is requested and the present entries stay.
    if (!interfaceInfo?.reqUri) return
    const isNewest = (isCurrent = turns.begin())
    const doer = request.askerOf(by)
    isLoading.value = true
    failure.value = undefined
    try {
      const { reply, found } = await ask(
        searchVal.value
          ? { title: searchVal.value }
          : LazyData
            ? { levelUpperLimit: Number(layersNumber) }
            : {},
      )
      if (!isNewest()) return
      // Has to be read before the sets are cleared. A new load opens the way to the selection, a
      // refresh restores what was expanded.
      const open = isAnew ? aboveChosen(found) : [...expandedKeys]
      expandedKeys.clear()
      loadedKeys.clear()
      // Loads for the old list may still be running. Their marks would make loadChildren skip the
      // same entries while reopening.
      waiting.clear()
      // Must precede openStart and reopen, which look up the new entries.
      entries.value = found
      openStart(isAnew)
      await Promise.all([follow(reply, doer), reopen(open, doer)])
    } catch (error) {
      if (!isNewest()) return
      console.log('tree:', error)
      failure.value = error
      void request.fail(attributes(), doer)
    } finally {
      // An outdated load must not end the loading state of its successor.
      if (isNewest()) isLoading.value = false
    }
  }

  /** The ancestors of the selected entries, which have to be expanded to show the selection. */
  function aboveChosen(found: readonly TreeEntry[]) {
    // Walks up until a parent is not in the list. For a selected entry 0-0-1-0 under 0-0-1 and
    // 0-0, the result is 0-0-1, 0-0; the entry itself is not expanded.
    const above = (id: unknown): string[] => {
      const entry = found.find(one => keyOf(one.id) === keyOf(id as never))
      return entry ? [keyOf(entry.id), ...above(entry.parentId)] : []
    }
    const { selectedTree = [] }: { selectedTree?: readonly TreeEntry[] } = page.saasData[uid] ?? {}
    return selectedTree.flatMap(({ parentId }) => above(parentId))
  }

  /** Expands level by level, because children are known only after their parent has been loaded. */
  async function reopen(keys: readonly string[], doer: Doer) {
    const known = entries.value.filter(({ id }) => keys.includes(keyOf(id)))
    // Keys not found yet may appear once their parents have loaded. If only 0-0 is known at first,
    // 0-0-1 follows in the next round. A round that finds no entry ends the recursion, so ids that
    // no longer exist do no harm.
    const rest = keys.filter(key => !known.some(({ id }) => keyOf(id) === key))
    await Promise.all(known.map(entry => expand(entry, doer)))
    if (known.length && rest.length) await reopen(rest, doer)
  }

  async function loadChildren(entry: TreeEntry, doer: Doer) {
    const key = keyOf(entry.id)
    // Prevents a second request while the first is running.
    if (waiting.has(key)) return
    // Taken from the latest load rather than begun anew, so that several branches can load at the
    // same time without cancelling each other.
    const isNewest = isCurrent
    waiting.add(key)
    try {
      const { reply, found } = await ask({ parentId: entry.id, levelUpperLimit: 1 })
      if (!isNewest()) return
      // Also set for an empty result, after which canExpand no longer offers a childless entry
      // unless it has isParent.
      loadedKeys.add(key)
      entries.value = withChildren(entries.value, entry, found)
      await follow(reply, doer)
    } catch (error) {
      if (!isNewest()) return
      console.log('tree:', error)
      // Collapsed again, so that the next tap repeats the request.
      if (!childrenOf(entry)) expandedKeys.delete(key)
      void request.fail(attributes(), doer)
    } finally {
      waiting.delete(key)
    }
  }

  async function expand(entry: TreeEntry, doer = nextAct()) {
    if (!canExpand(entry)) return
    // Marked before the request, so the entry counts as expanded while its children load; a
    // failure takes this back.
    expandedKeys.add(keyOf(entry.id))
    if (attributes().LazyData && !childrenOf(entry)) await loadChildren(entry, doer)
  }

  function remove(entry: TreeEntry) {
    // Collected first, because the branches follow the list and would lose the descendants with
    // the filter.
    const gone = new Set(branchIds(branches.value, keyOf(entry.id)))
    entries.value = entries.value.filter(({ id }) => !gone.has(keyOf(id)))
    gone.forEach(key => {
      expandedKeys.delete(key)
      loadedKeys.delete(key)
    })
    activeItem = undefined
    publish()
  }

  function GetInterface(id: TreeEntry['id']): InterfaceInfo | undefined {
    // The address of a single entry is that of the list with its last segment replaced by the id:
    // /tree/list becomes /tree/7. The fields set after getDetadil override its own.
    const { interfaceInfo, getDetadil } = attributes()
    if (!interfaceInfo?.reqUri) return undefined
    return {
      ...getDetadil,
      reqUri: `${interfaceInfo.reqUri.replace(/\/?[^/]*$/, '')}/${id}`,
      reqMethod: 'GET',
      reqBodyType: 'json',
      type: getDetadil?.type ?? 5,
      clientType: interfaceInfo.clientType,
    }
  }

  /** Reloads the last used entry and its children. */
  async function refresh(by: Doer) {
    // Looked up by id, because changes replace entries with copies and activeItem may be an old
    // one. Without a match the whole list is reloaded.
    const entry = activeItem && entries.value.find(({ id }) => keyOf(id) === keyOf(activeItem!.id))
    const interfaceInfo = entry && GetInterface(entry.id)
    if (!interfaceInfo) return load(false, by)
    try {
      const reply = (await request.ask({ interfaceInfo })) as { data?: unknown }
      // A reply without data means that the entry no longer exists, unlike a failed request.
      if (!reply?.data) return remove(entry)
      const [found] = read(replyWith(reply.data, attributes().returnActions))
      entries.value = entries.value.map(one => (one === entry ? { ...entry, ...found } : one))
      await loadChildren(entry, request.askerOf(by))
    } catch (error) {
      // The entry may still exist, so it stays.
      console.log('tree entry:', error)
    }
  }

  return {
    entries,
    rows,
    expandedKeys,
    waiting,
    searchVal,
    isLoading,
    failure,
    canExpand,
    childrenOf,
    // Compares objects, not ids, so an entry from an earlier list yields an empty result.
    siblingsOf: (entry: TreeEntry) => [...branches.value.values()].find(list => list.includes(entry)) ?? [],
    parentOf: (entry: TreeEntry) => entries.value.find(({ id }) => keyOf(id) === keyOf(entry.parentId)),
    load,
    refresh,
    open(entry: TreeEntry) {
      activeItem = entry
      return expand(entry)
    },
    close: (entry: TreeEntry) => void expandedKeys.delete(keyOf(entry.id)),
    touch: (entry: TreeEntry) => void (activeItem = entry),
    /** True if `entry` is `branch` or one of its descendants. */
    isWithin: (entry: TreeEntry, branch: TreeEntry) =>
      branchIds(branches.value, keyOf(branch.id)).includes(keyOf(entry.id)),
    /** Moves an entry. The tree changes only after the server has confirmed. */
    async move(dragged: TreeEntry, target: TreeEntry, isInto: boolean) {
      const { dragInterfaceInfo, dragParamsConfig, dragReturnActions } = attributes()
      const binding = {
        interfaceInfo: dragInterfaceInfo,
        paramsConfig: dragParamsConfig,
        returnActions: dragReturnActions,
      }
      const wanted = moveTo(branches.value, dragged, target, isInto)
      activeItem = target
      const doer = nextAct()
      try {
        const reply = await request.ask(binding, { current: 1, ...wanted })
        // Must be determined before the move, which gives the target a child and would make its
        // children look loaded.
        const isHidden = isInto && attributes().LazyData && !childrenOf(target) && canExpand(target)
        entries.value = afterMove(entries.value, wanted)
        // The target's other children have not been loaded yet.
        if (isHidden) await loadChildren(target, doer)
        publish()
        await request.succeed(binding, reply, doer)
      } catch (error) {
        console.log('tree move:', error)
        void request.fail(binding, doer)
      }
    },
  }
}
