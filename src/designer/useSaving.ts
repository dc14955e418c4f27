import { computed, ref, watch } from 'vue'
import { pageChangedCode, type DesignedRecord, type NewerPage } from '@/api/lowcode'
import { errorCodeOf, reasonOf } from '@/commons/feedback/failure'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { useKeptText } from '@/commons/keeping/useKeptText'
import { followApp } from '@/commons/shell/followApp'
import { askDesigner, chooseInDesigner, tellDesigner } from '@/lowcode/panel/words'
import type { PageConfig } from '@/lowcode/records/pages'
import { readPage } from '@/lowcode/stored/readStored'
import { freshCopy } from './canvas/freshCopy'
import { checked, findFault } from './checkPage'
import type { Workshop } from './createDesignedPage'
import type { DesignStore } from './designStores'
import { undescribedIn } from './undescribed'

/** Unsaved changes. The page is stored as text, because a reactive object would be traversed at each change. */
interface Draft {
  revision: number
  text: string
  /** Marks of requests without a response. The server may have saved them. */
  marks: string[]
}

/** Permissions belong to the user, not to the page, so they are not part of it. */
export const withRights = (page: DesignedRecord['page']): PageConfig => ({ ...page, permissionsInfo: {} })

/** Autosaves a draft on this device, and saves the page on the server. */
export function useSaving(
  record: DesignedRecord,
  workshop: Workshop,
  { place, read, write }: DesignStore,
  /** Runs before saving, for example to update translations. If it fails, the page is saved anyway. */
  prepare: () => Promise<void>,
) {
  const { designed, isSaved, textNow, replace, saved } = workshop
  /** The revision on which the changes are based, to detect conflicts. */
  let { revision } = record
  let marks: string[] = []

  const draft = ref<Draft>()
  const { save: store } = useKeptText<Draft | undefined>(place, draft)
  if (draft.value) {
    const kept = draft.value
    marks = kept.marks
    revision = marks.includes(record.mark ?? '') ? record.revision : kept.revision
    replace(readPage(JSON.parse(kept.text)))
  }

  const keep = () => {
    const text = textNow()
    draft.value = isSaved(text) ? undefined : { revision, text, marks }
  }
  watch(() => freshCopy(designed.page), keep)
  // If tabs share one draft, another tab may have replaced or deleted it.
  followApp({ resume: keep })

  /** Discards the changes and loads the page from the server. */
  async function load() {
    try {
      const newest = await read()
      revision = newest.revision
      marks = []
      // Drops the callbacks for deleted components, because these exist again and still need their texts.
      workshop.takeWaiting()
      replace(withRights(newest.page))
      saved(textNow())
      draft.value = undefined
    } catch (failure) {
      tellDesigner(`加载失败：${reasonOf(failure, '请稍后重试')}`, 'error')
    }
  }

  /** Conflict: asks whether to keep the own changes or to load the newer page. */
  async function goesOn(message: string, goOn: string) {
    const choices: [string, string] = [goOn, '载入最新页面']
    const choice = await chooseInDesigner({ title: '页面已被修改', message, choices })
    if (choice === 'second') await load()
    return choice === 'first'
  }

  /** Checks a restored draft for a conflict before editing continues. */
  async function compareKept() {
    if (!draft.value || revision === record.revision) return
    const message =
      '您上次的修改还没有保存，其间页面已被保存过。载入最新页面会放弃您的修改；继续编辑，保存时会替换页面现在的内容。'
    if (!(await goesOn(message, '继续编辑'))) return
    revision = record.revision
    keep()
  }
  void compareKept()

  async function settle({ revision: newest, mark = '' }: NewerPage) {
    // No conflict if the newer revision is our own save whose response was lost.
    const isOwn = marks.includes(mark)
    const message = '您编辑期间，其他人保存了这个页面。载入最新页面会放弃您的修改，覆盖则会替换对方的修改。'
    if (!isOwn && !(await goesOn(message, '覆盖保存'))) return
    revision = newest
    await send()
  }

  async function send(): Promise<void> {
    const text = textNow()
    const { permissionsInfo: _, ...page } = JSON.parse(text) as PageConfig
    const done = workshop.takeWaiting()
    try {
      const { revision: newest } = await sendOnce(place(), { revision, page }, work => {
        marks = [...marks, work.mark]
        keep()
        return write(work)
      })
      revision = newest
      marks = []
      saved(text)
      keep()
      // Before another tab that shares the draft stores its own.
      store()
      tellDesigner('保存成功')
      for (const run of done) await run()
    } catch (failure) {
      done.forEach(designed.afterSave)
      if (errorCodeOf(failure) === pageChangedCode) return settle((failure as { body: NewerPage }).body)
      tellDesigner(`保存失败：${reasonOf(failure, '请稍后重试')}`, 'error')
    }
  }

  const isBusy = ref(false)
  /** Prevents saving and loading at the same time. */
  async function alone(run: () => Promise<unknown>) {
    if (isBusy.value) return
    isBusy.value = true
    await run().finally(() => (isBusy.value = false))
  }

  async function save() {
    const fault = findFault(workshop)
    if (fault) {
      designed.select(fault.uid)
      if (fault.message) tellDesigner(fault.message, 'error')
      return
    }
    const undescribed = checked('页面', undefined, () => undescribedIn(designed.page.pageInfor)) ?? []
    for (const word of undescribed) tellDesigner(word, 'warning')
    await prepare().catch(() => tellDesigner('词条创建失败', 'warning'))
    await send()
  }

  async function discard() {
    const message = '未保存的修改将无法恢复，确认放弃并载入已保存的页面吗？'
    if (await askDesigner({ message, confirm: '放弃修改', cancel: '取消' })) await alone(load)
  }

  return {
    save: () => alone(save),
    discard,
    isBusy,
    hasChanges: computed(() => Boolean(draft.value)),
  }
}
