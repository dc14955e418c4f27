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

/** An entry that can be seen, as one row of the list. */
export interface TreeRow {
  entry: TreeEntry
  depth: number
}

/** The entries of a tree, which come as they are opened. */
export function useTreeData(props: Readonly<NodeProps>) {
  const page = usePage()
  const request = useBoundRequest(props)
  const attributes = () => props.compData.compAttr as TreeAttr
  const { uid } = props.compData.compAttr

  const entries = shallowRef<readonly TreeEntry[]>([])
  const branches = computed(() => branchesOf(entries.value))
  const expandedKeys = shallowReactive(new Set<string>())
  const loadedKeys = shallowReactive(new Set<string>())
  /** Their children are on their way. */
  const waiting = shallowReactive(new Set<string>())
  const searchVal = ref('')
  const isLoading = ref(false)
  const failure = shallowRef<unknown>()
  /** The one that was opened, clicked or dropped on last. */
  let activeItem: TreeEntry | undefined

  const childrenOf = (entry: TreeEntry) => branches.value.get(keyOf(entry.id))
  function canExpand(entry: TreeEntry) {
    if (entry.DirectoryExpandStatus === false) return false
    if (childrenOf(entry) || entry.isParent) return true
    const { LazyData, layersNumber = 1 } = attributes()
    return Boolean(LazyData) && levelOf(entry) >= layersNumber && !loadedKeys.has(keyOf(entry.id))
  }

  const rows = computed(() => {
    const shown: TreeRow[] = []
    const add = (key: string, depth: number) => {
      for (const entry of branches.value.get(key) ?? []) {
        shown.push({ entry, depth })
        if (expandedKeys.has(keyOf(entry.id))) add(keyOf(entry.id), depth + 1)
      }
    }
    add(rootKey, 1)
    return shown
  })

  /** What the page's data hold. Actions after a load may have written the part alone that came. */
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

  /** The levels that are open at first, or everything that a search has found. */
  function openStart(isFirst: boolean) {
    const { LazyData, layersopen = 0, layersNumber = 1 } = attributes()
    const add = (keys: Set<string>, depth: number) =>
      idsDownTo(branches.value, depth).forEach(key => keys.add(key))
    if (searchVal.value) {
      add(expandedKeys, 100)
      add(loadedKeys, 100)
    } else if (isFirst && LazyData) {
      if (layersopen > 0) add(expandedKeys, Number(layersopen))
      if (layersNumber > 1) add(loadedKeys, layersNumber - 1)
    }
  }

  /** Answers that a newer start has overtaken belong to nothing. */
  const turns = newestOnly()
  let isCurrent = turns.begin()
  async function load(isAnew: boolean, by?: Doer) {
    const { LazyData, layersNumber = 1, interfaceInfo } = attributes()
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
      const open = isAnew ? aboveChosen(found) : [...expandedKeys]
      expandedKeys.clear()
      loadedKeys.clear()
      waiting.clear()
      entries.value = found
      openStart(isAnew)
      await Promise.all([follow(reply, doer), reopen(open, doer)])
    } catch (error) {
      if (!isNewest()) return
      console.log('tree:', error)
      failure.value = error
      void request.fail(attributes(), doer)
    } finally {
      if (isNewest()) isLoading.value = false
    }
  }

  /** What is chosen is in sight. */
  function aboveChosen(found: readonly TreeEntry[]) {
    const above = (id: unknown): string[] => {
      const entry = found.find(one => keyOf(one.id) === keyOf(id as never))
      return entry ? [keyOf(entry.id), ...above(entry.parentId)] : []
    }
    const { selectedTree = [] }: { selectedTree?: readonly TreeEntry[] } = page.saasData[uid] ?? {}
    return selectedTree.flatMap(({ parentId }) => above(parentId))
  }

  /** Level by level, as the deeper ones come with those above them. */
  async function reopen(keys: readonly string[], doer: Doer) {
    const known = entries.value.filter(({ id }) => keys.includes(keyOf(id)))
    const rest = keys.filter(key => !known.some(({ id }) => keyOf(id) === key))
    await Promise.all(known.map(entry => expand(entry, doer)))
    if (known.length && rest.length) await reopen(rest, doer)
  }

  async function loadChildren(entry: TreeEntry, doer: Doer) {
    const key = keyOf(entry.id)
    if (waiting.has(key)) return
    const isNewest = isCurrent
    waiting.add(key)
    try {
      const { reply, found } = await ask({ parentId: entry.id, levelUpperLimit: 1 })
      if (!isNewest()) return
      loadedKeys.add(key)
      entries.value = withChildren(entries.value, entry, found)
      await follow(reply, doer)
    } catch (error) {
      if (!isNewest()) return
      console.log('tree:', error)
      // The next tap asks again.
      if (!childrenOf(entry)) expandedKeys.delete(key)
      void request.fail(attributes(), doer)
    } finally {
      waiting.delete(key)
    }
  }

  async function expand(entry: TreeEntry, doer = nextAct()) {
    if (!canExpand(entry)) return
    expandedKeys.add(keyOf(entry.id))
    if (attributes().LazyData && !childrenOf(entry)) await loadChildren(entry, doer)
  }

  function remove(entry: TreeEntry) {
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

  /** The entry that was touched last may have changed, with what lies below it. */
  async function refresh(by: Doer) {
    const entry = activeItem && entries.value.find(({ id }) => keyOf(id) === keyOf(activeItem!.id))
    const interfaceInfo = entry && GetInterface(entry.id)
    if (!interfaceInfo) return load(false, by)
    try {
      const reply = (await request.ask({ interfaceInfo })) as { data?: unknown }
      if (!reply?.data) return remove(entry)
      const [found] = read(replyWith(reply.data, attributes().returnActions))
      entries.value = entries.value.map(one => (one === entry ? { ...entry, ...found } : one))
      await loadChildren(entry, request.askerOf(by))
    } catch (error) {
      // A refusal says nothing about the entry.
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
    /** Whether one entry lies in the branch of another one, or is the same. */
    isWithin: (entry: TreeEntry, branch: TreeEntry) =>
      branchIds(branches.value, keyOf(branch.id)).includes(keyOf(entry.id)),
    /** Saves a move, and shows it once it is saved. */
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
        const isHidden = isInto && attributes().LazyData && !childrenOf(target) && canExpand(target)
        entries.value = afterMove(entries.value, wanted)
        // Its other children have not come yet.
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
