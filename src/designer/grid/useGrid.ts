/*
 * Holds the blocks of the page's canvas and keeps them in step with the stored layout. A layout
 * that comes from elsewhere is read into `blocks`, while `add`, `remove` and `configure` change
 * `blocks` and then call `write`. Positions changed directly on a block reach the page only when
 * `write` is called afterwards. `written` connects both directions, because it lets the watcher
 * recognise the grid's own layout.
 */
import { computed, markRaw, reactive, ref, toRaw, watch } from 'vue'
import { mergeLocaleMessage, storedLanguage } from '@/commons/texts/i18n'
import { TextsKit } from '@/commons/texts/textsKit'
import type { BlockRecord, BlockSettings } from '@/engine/layout/records'
import {
  blocksOf,
  cellKey,
  layoutOf,
  rowsOf,
  type CanvasLayout,
  type CanvasPageObject,
  type Cells,
} from '@/lowcode/components/layout/container-canvas/cells'
import { releaseEntries } from '@/lowcode/panel/texts/dictionary'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import { genUniqueId } from '@/lowcode/values/baseUtils'
import { copyOf } from '@/commons/utils/copyOf'
import type { Workshop } from '../createDesignedPage'
import { blockTexts } from './blockHeading'
import { gridBlock, newSize, room, settingsOf, type Device, type GridBlock } from './gridBlock'

const isCanvas = ({ compName }: ComponentNode) => compName === compNames.canvas
export const hasCanvas = (nodes: readonly ComponentNode[]) => nodes.some(isCanvas)

/** An empty page. */
const newCanvas = (device: Device, role: string[]): ComponentNode => ({
  type: 'layout',
  compName: compNames.canvas,
  client: device === 'pc' ? 0 : 1,
  compAttr: {
    uid: genUniqueId(),
    label: '容器画布',
    operator: 'show',
    pageObj: {
      label: '容器画布',
      layout: { renderList: [], canvasType: 'center', deviceType: device },
      initPageI18n: 1,
      extraParam: { companyId: '', identity: role },
    } satisfies CanvasPageObject,
  },
})

/** Keys contain the position, so two blocks must not have the same one. The second block moves down. */
function keyed(blocks: readonly GridBlock[]) {
  const taken = new Set<string>()
  return blocks.map(({ x, y, w, h, record }) => {
    // A separate object, so that moving down changes only the stored key and not the block on the
    // grid.
    const cells = { x, y, w, h }
    // Only the very same cells count as taken, and blocks that merely overlap keep theirs. A third
    // block in one place ends up two rows lower.
    while (taken.has(cellKey(cells))) cells.y++
    taken.add(cellKey(cells))
    return { [cellKey(cells)]: copyOf(toRaw(record)) }
  })
}

/**
 * The blocks of a personal page. The grid writes them to the page after each change, and reads them again only if
 * something else has changed the page.
 */
export function useGrid({ designed }: Pick<Workshop, 'designed'>, role: string[]) {
  const { page, client } = designed
  const device: Device = client === 0 ? 'pc' : 'app'
  const { columns, rows: leastRows, spare } = room[device]

  // Looks the canvas up on each call and adds an empty one if the page has none, even when the
  // caller only wants to read.
  const node = () => {
    if (!hasCanvas(page.pageInfor)) designed.quietly(() => page.pageInfor.push(newCanvas(device, role)))
    return page.pageInfor.find(isCanvas)!
  }
  const blocks = ref<GridBlock[]>([])
  const chosenId = ref('')
  const chosen = computed(() => blocks.value.find(({ i }) => i === chosenId.value))
  // On a PC, blocks that end after row 30 give 33 rows, and up to 21 used rows leave the minimum
  // of 24.
  const rows = computed(() => Math.max(leastRows, rowsOf(blocks.value) + spare))

  // The layout that this grid stored last.
  let written: CanvasLayout | undefined
  function read() {
    const { compAttr } = node()
    designed.quietly(() => (compAttr.label ||= '容器画布'))
    // All blocks of a page that is being created get new ids, even if they already have one.
    const isNew = compAttr.pageObj?.mode === 'add'
    blocks.value = blocksOf(layoutOf(node())).map(({ block, ...cells }) => {
      const record = copyOf(toRaw(block))
      if (isNew || !record.newID) record.newID = genUniqueId()
      // The settings carry the id too, because `configure` finds the block by it.
      settingsOf(record).newID = record.newID
      return gridBlock(record, cells, device)
    })
    // The ids may be different now, so an earlier choice could point to nothing.
    chosenId.value = ''
  }

  function write() {
    const { compAttr } = node()
    const layout: CanvasLayout = {
      ...layoutOf(node()),
      deviceType: device,
      rowcol: `${rows.value}x${columns}`,
      renderList: keyed(blocks.value),
    }
    // `markRaw` keeps Vue from wrapping the layout in a proxy, so the page holds this very object.
    written = markRaw(layout)
    // `mode` is dropped. If `add` were kept, the next read would replace all ids again.
    const { mode: _, ...pageObj } = compAttr.pageObj ?? newCanvas(device, role).compAttr.pageObj
    compAttr.pageObj = { ...pageObj, layout: written }
  }
  // Compares the identity of the layouts, not their contents. Nothing has been written at the
  // first run, so a stored layout is read at once.
  watch(
    () => toRaw(node().compAttr.pageObj?.layout),
    layout => layout !== written && read(),
    { immediate: true },
  )

  // Replaces all settings of a block, so callers must pass the complete object, including its
  // `newID`.
  function configure(settings: BlockSettings) {
    const block = blocks.value.find(({ i }) => i === settings.newID)
    if (!block) throw new Error('没有提供组件的newID')
    block.record.extraParam = copyOf(settings)
    write()
  }

  // `reactive` unwraps the refs, so users of the grid read `grid.blocks` without `.value`.
  return reactive({
    device,
    columns,
    rows,
    blocks,
    chosen,
    /**
     * The block that is being dragged from the list. It is stored here because `dataTransfer` can be read only on drop.
     */
    dragged: undefined as BlockRecord | undefined,
    // Without an id, nothing is chosen any more.
    choose: (id = '') => void (chosenId.value = id),
    sizeOf: (record: BlockRecord) => newSize(record, device),
    add(offered: BlockRecord, at: Partial<Cells>) {
      const record = copyOf(toRaw(offered))
      // A fresh id lets the same offered block be added more than once.
      record.newID = genUniqueId()
      settingsOf(record).newID = record.newID
      // Later parts win: the default place is the first column below the lowest block, and `at`
      // may override both place and size. If the blocks end after row 4, a block added without a
      // position starts at y = 4.
      const cells = { x: 0, y: rowsOf(blocks.value), ...newSize(record, device), ...at }
      blocks.value.push(gridBlock(record, cells, device))
      chosenId.value = String(record.newID)
      write()
    },
    remove(id: string) {
      // An unknown id removes nothing, but the layout is still written.
      const gone = blocks.value.find(({ i }) => i === id)
      blocks.value = blocks.value.filter(block => block !== gone)
      write()
      // Until the removal is saved, the stored page still refers to these entries, so they are not
      // released right away.
      designed.afterSave(() => releaseEntries(gone?.record))
    },
    configure,
    write,
    /**
     * Creates dictionary entries for new texts, so that they can be translated. If that fails, the texts stay as typed.
     */
    async setI18nKey() {
      // Empty texts are skipped. A title whose key is just its plain text is read as having no
      // key, so it is included.
      const untranslated = blockTexts(blocks.value, configure).filter(text => {
        const { zhCn, i18nKey } = text.read()
        return zhCn && !i18nKey
      })
      if (!untranslated.length) return
      const words = untranslated.map(text => text.read().zhCn)
      const keys = await new TextsKit().newDicts(words)
      for (const [index, text] of untranslated.entries()) {
        // Keys are matched to the words by index. A word without a key is left as it is.
        const i18nKey = keys[index]?.key
        if (!i18nKey) continue
        const zhCn = words[index]!
        // Makes the new key known to the running page, so that it can be shown without loading the
        // texts again.
        mergeLocaleMessage(storedLanguage(), { [i18nKey]: zhCn })
        // Each write starts from the block's current settings, so several texts of one block do
        // not undo each other.
        text.write({ zhCn, i18nKey })
      }
    },
  })
}
export type Grid = ReturnType<typeof useGrid>
