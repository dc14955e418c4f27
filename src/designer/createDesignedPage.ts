/*
 * Holds the page being edited as a reactive copy, together with the selection, the open section,
 * the checks by uid and the callbacks that wait for a save. Inserting, moving and quick copying
 * all change a list of the page and then settle the component, which also selects it. The
 * surrounding object serves saving: textNow gives the text to compare or store, saved records it
 * as the new baseline, and takeWaiting hands over the callbacks that have become due.
 */
import { computed, reactive, ref, toRaw } from 'vue'
import type { Check, DesignedPage, PageSection, Place } from '@/lowcode/panel/designedPage'
import type { PageInterface } from '@/lowcode/page/pageInterface'
import type { CopyBuffer } from '@/lowcode/page/pageModule'
import { systemVariablesFor } from '@/lowcode/page/systemVariables'
import type { ComponentNode } from '@/lowcode/records/nodes'
import type { PageConfig } from '@/lowcode/records/pages'
import { readNode } from '@/lowcode/stored/readStored'
import { collectComponents, collectContainers, findCompPath } from '@/lowcode/values/nodes'
import { keepDataDescribed, unbindInnerList } from './describeData'
import { keepReferences } from './keepReferences'
import { findNode, insertInto, isWithin, listAt, whereIs } from './nodeTree'
import { renewUids } from './renewUids'
import { releaseEntries } from '@/lowcode/panel/texts/dictionary'
import { tellDesigner } from '@/lowcode/panel/words'
import { copyOf } from '@/commons/utils/copyOf'

interface Options {
  config: PageConfig
  client: 0 | 1
  designer: DesignedPage['designer']
  /** The page that the canvas renders. */
  runtime: PageInterface
}

/**
 * How many entries a copy buffer takes, for containers and for other components.
 */
const limits = { layout: 5, others: 20 }

/** The state of the page in the designer, with all operations on it. */
export function createDesignedPage({ config, client, designer, runtime }: Options) {
  const page = reactive(copyOf(config)) as PageConfig
  const selectedUid = ref<string>()
  const section = ref<PageSection>('page')
  const checks = new Map<string, Check>()
  let waiting: (() => unknown)[] = []

  const textNow = () => JSON.stringify(toRaw(page))
  /** The page as last saved on the server, to detect unsaved changes. */
  let savedText = textNow()
  // Runs a change that must not count as an edit by the user. If the page was unchanged since the
  // last save, the text after the run becomes the new baseline. If there were unsaved edits
  // already, the baseline stays, so they are still noticed.
  function quietly(run: () => void) {
    const wasSaved = savedText === textNow()
    run()
    if (wasSaved) savedText = textNow()
  }
  keepDataDescribed(page, quietly)

  function select(uid?: string) {
    selectedUid.value = uid
  }

  /** Completes a component after it was inserted or moved. */
  function settle(uid: string) {
    const { list, index, container } = whereIs(page.pageInfor, uid) ?? {}
    const node = list?.[index!]
    if (node) {
      unbindInnerList(node, page.pageInfor)
      // In a container with tabs or steps, the component belongs to the visible one.
      if (container?.compAttr.tabOptions) node.compAttr.tabKey = container.compAttr.currentTabKey
      else delete node.compAttr.tabKey
    }
    select(uid)
  }

  /** In the component designer, one layout contains all other components. */
  const root = () => (designer === 'comp-designer' ? page.pageInfor[0]!.compAttr.uid : undefined)
  // In the component designer, a place without a container would lie beside the root layout, so it
  // is redirected into the root's first column.
  const within = (place: Place): Place =>
    place.container || !root() ? place : { container: root(), column: 0 }

  function insert(node: ComponentNode, wanted: Place) {
    const place = within(wanted)
    const list = listAt(page.pageInfor, place)
    if (!list) return
    // The same copy may be inserted several times, so it gets new ids.
    const own = renewUids(copyOf(readNode(node)))
    // Has to be called before the list changes. The function it returns runs afterwards, when the
    // component stands in its new place.
    const renewReferences = keepReferences(page.pageInfor)
    insertInto(list, own, place.before)
    renewReferences()
    settle(own.compAttr.uid)
  }

  const bufferOf = ({ type }: ComponentNode): CopyBuffer =>
    `${client === 0 ? 'pc' : 'app'}${type === 'layout' ? 'CopyLayoutComps' : 'CopyComps'}`

  const designed: DesignedPage = {
    page,
    client,
    designer,
    // A getter, because the computed value it reads is declared further down and does not exist
    // yet while this object is built.
    get selected() {
      return selected.value
    },
    select,
    insert,
    move(uid, wanted) {
      const place = within(wanted)
      const from = whereIs(page.pageInfor, uid)
      const list = listAt(page.pageInfor, place)
      // A place inside the moved component is refused, since it would be taken out of the page
      // together with the component.
      if (!from || !list || isWithin(page.pageInfor, uid, place)) return
      const renewReferences = keepReferences(page.pageInfor)
      const [node] = from.list.splice(from.index, 1)
      // The place names its neighbour by uid and not by index, so removing the node first does no
      // harm, even within the same list.
      insertInto(list, node!, place.before)
      renewReferences()
      settle(uid)
    },
    remove(uid) {
      if (uid === root()) return tellDesigner('容器内存在不可删除的组件', 'error')
      const from = whereIs(page.pageInfor, uid)
      if (!from) return
      const [node] = from.list.splice(from.index, 1)
      // Everything inside a removed container goes with it, so the checks of the nested components
      // are dropped too.
      const gone = [...collectContainers([node!]), ...collectComponents([node!])]
      for (const { compAttr } of gone) checks.delete(compAttr.uid)
      // The stored page still contains the component until the next save, so its text entries are
      // released only then.
      designed.afterSave(() => releaseEntries(node, [runtime.copyComps, runtime.copyActions]))
      // The selected component may have been the removed one or one inside it. Its uid is then no
      // longer found, and the selection is cleared.
      if (!selected.value) select()
    },
    quickCopy(uid) {
      const from = whereIs(page.pageInfor, uid)
      if (!from || uid === root()) return
      const copy = renewUids(copyOf(from.list[from.index]!))
      from.list.push(copy)
      settle(copy.compAttr.uid)
      tellDesigner('复制成功', 'info')
    },
    copy(uid) {
      const node = findNode(page.pageInfor, uid)
      if (!node) return
      const buffer = bufferOf(node)
      const isLayout = node.type === 'layout'
      if (runtime.copyComps[buffer].length >= (isLayout ? limits.layout : limits.others))
        return tellDesigner(isLayout ? '最多支持复制5个容器' : '最多支持复制20个组件', 'info')
      runtime.addCopyComp({ buffer, node: renewUids(copyOf(node)) })
      tellDesigner('复制成功', 'info')
    },
    addValidator(check, { uid }) {
      checks.set(uid, check)
    },
    get section() {
      return section.value
    },
    waysOut: new Set(),
    async showPage(wanted) {
      // Asks the callbacks one after the other, the latest first, and stays in the current section
      // as soon as one declines. The loop runs over a copy, so a callback may leave the set while
      // it is being asked.
      for (const mayLeave of [...designed.waysOut].reverse()) if (!(await mayLeave())) return
      section.value = wanted
      select()
    },
    afterSave(run) {
      waiting.push(run)
    },
    quietly,
    get systemList() {
      return systemVariablesFor(page.currentApps)
    },
    get copyActions() {
      return runtime.copyActions
    },
    addCopyAction: runtime.addCopyAction,
    clearCopyActions: runtime.clearCopyActions,
  }
  const selected = computed(() =>
    selectedUid.value ? findCompPath(page.pageInfor, selectedUid.value).at(-1)?.comp : undefined,
  )

  return {
    designed,
    section,
    checks,
    textNow,
    isSaved: (text: string) => text === savedText,
    /** Replaces the whole page. */
    replace(next: PageConfig) {
      // Fills the existing reactive object instead of creating a new one, so whatever already
      // holds the page sees the new content.
      Object.assign(page, copyOf(next))
      select()
    },
    /** Called after a save, with the text that was saved. */
    saved: (text: string) => void (savedText = text),
    /** Returns the callbacks that wait for the next save, and clears the list. */
    takeWaiting() {
      const due = waiting
      waiting = []
      return due
    },
  }
}
export type Workshop = ReturnType<typeof createDesignedPage>
