import { rootVm } from '@/commons/rootView'
import { isRecord } from '@/commons/utils/isRecord'
import { agreed } from '../components/form/chosenValue'
import type { ActionConfig, ActionEntry, ActionEvent, ActionOf } from '../records/actions'
import type { I18nText } from '../records/i18nText'
import { compNames, type BelongInfo, type ComponentNode, type StagePlace } from '../records/nodes'
import { assignTypes, type Assignment, type ParamRow } from '../records/params'
import {
  attributeMark,
  dataKinds,
  stageForm,
  wayInto,
  wholeValue,
  type ValueRef,
} from '../records/references'
import { noteTapped } from '../page/enteredValues'
import type { InsertedPage } from '../page/opener'
import { pageData, type PageInterface } from '../page/pageInterface'
import type { SaasValidator } from '../page/pageModule'
import { forgetRefusal } from '../service/words'
import { writeCache } from '../values/caches'
import { evaluateConditionRules } from '../values/conditions'
import { fillText } from '../values/fillText'
import { assignmentValue, type MappingContext } from '../values/mapping'
import { nodesByUid } from '../values/nodes'
import { entryKey, follow, isEmpty, withValueAt } from '../values/paths'
import { entryOf, getDataObjectValue, valueOf, type ReadingMode } from '../values/references'
import { operationFor } from './operations'

/** What the place adds that an event comes from. */
export interface ExtraData {
  /** The component that the event belongs to. */
  currentCompUid?: string
  /** The record of the card, row or stage item. */
  partVariable?: Record<string, any>
  eventParams?: unknown
  interfaceResponse?: unknown
  belongInfo?: BelongInfo | null
  /** Goes into the address of a page that is opened. */
  jumpData?: Record<string, unknown>
  layoutInfo?: StagePlace
  /** Translates a text that is filled. */
  i18n?: I18nText
}

export interface Callbacks {
  /** The whole run ended, and nothing stopped it. */
  executeActionsFinished?(): void
  buttonLoading?(state?: number | boolean): void
  onValidateFail?(): void
  /** One of several places for a page, as in cards, shows it there. */
  onInsert?(page: InsertedPage): void
  /** The run reads something; the answer is rejected where there is none. */
  onRead?(action: ActionOf<'setInterface'>, answer: Promise<unknown>): void
  /** A page that the run opened has given values back, by their names. */
  onReturn?(values: Record<string, unknown>): void
}

/** One run of a list with everything inside it. */
export interface Run {
  isStopped: boolean
}

/** The latest run that has asked, for each question of a page. */
const turns = new WeakMap<PageInterface, Map<unknown, { latest: number }[]>>()
let runs = 0

const listChanges: readonly unknown[] = [
  assignTypes.listBefore,
  assignTypes.childrenBefore,
  assignTypes.updateItems,
  assignTypes.deleteItems,
]
const isListChange = ({ assignType }: ParamRow) => listChanges.includes(assignType)

/** Runs the actions that are configured for an event of a page or component. */
export class EventManage {
  /** Later runs have higher ones. */
  private readonly number = ++runs
  extraData: ExtraData = {}
  callbacks: Callbacks = {}
  saasDataValidators: readonly SaasValidator[] = []

  /** `owner`: the custom component that the events belong to. */
  constructor(
    readonly page: PageInterface,
    readonly owner?: ComponentNode,
  ) {}

  get currentPageId() {
    return this.page.pageId
  }

  /** Everything that references may point at. */
  context() {
    const { currentCompUid, partVariable, eventParams = {}, interfaceResponse = {} } = this.extraData
    return {
      ...pageData(this.page, partVariable),
      currentCompUid,
      eventVariable: eventParams,
      resBody: interfaceResponse,
    }
  }

  /** The member has begun it: what it writes is theirs. */
  isTapped = false

  /** Whether what it learns still counts: a newer run may have asked the same since. */
  isNewest = () => true

  /** It leads on, asks or covers the screen only where the member still waits for it. */
  mayLead() {
    return this.page.here.isOpen() && this.isNewest()
  }

  /** Asks something that cards, or a field with each letter, ask over and over: only the latest run's answer counts. */
  asking(question: unknown) {
    const ofPage = turns.get(this.page) ?? new Map<unknown, { latest: number }[]>()
    turns.set(this.page, ofPage)
    const ofQuestion = ofPage.get(question) ?? []
    ofPage.set(question, ofQuestion)
    // Each stage has values of its own.
    const turn = (ofQuestion[Number(this.extraData.layoutInfo?.stageIndex ?? 0)] ??= { latest: 0 })
    turn.latest = Math.max(turn.latest, this.number)
    const isLatest = () => turn.latest === this.number
    // What an older run still asks takes no newer question's place.
    const asking = Object.assign(Object.create(this) as EventManage, { turn: isLatest() ? turn : {} })
    asking.isNewest = () => isLatest() && this.isNewest()
    return asking
  }

  /** For the actions that follow an answer: each of them can read it, also behind a question that it asks. */
  after(interfaceResponse: unknown): EventManage {
    const following: EventManage = Object.create(this)
    following.extraData = { ...this.extraData, interfaceResponse }
    return following
  }

  /** Runs the first list of an event type. Its promise settles with the run. */
  async execute(
    eventType: string,
    actionData: readonly ActionEvent[] | undefined,
    extraData: ExtraData = {},
    callbacks: Callbacks = {},
  ) {
    this.callbacks = callbacks
    const event = Array.isArray(actionData)
      ? (actionData as ActionEvent[]).find(entry => entry.eventType === eventType)
      : undefined
    if (event?.actions?.length) {
      forgetRefusal()
      this.isTapped = eventType === 'click'
      this.extraData = extraData
      this.saasDataValidators = this.page.saasDataValidators
      if ((await this._executeActions(event.actions)) === false) return
    }
    callbacks.executeActionsFinished?.()
  }

  /** One action after the other. False when the run was stopped. */
  async _executeActions(
    actions: readonly ActionEntry[] = [],
    run: Run = { isStopped: false },
  ): Promise<false | void> {
    let interfaces = 0
    for (const entry of actions) {
      if ('conditionGroup' in entry) {
        const holds = evaluateConditionRules({ ...this.context(), rules: entry.conditionGroup })
        if (holds && (await this._executeActions(entry.actions, run)) === false) return false
        continue
      }
      if (!entry.type) continue
      if (entry.type === 'setInterface') interfaces++
      if ((await this.perform(entry, run)) === false) {
        run.isStopped = true
        if (this.page.profile.stopsAtOnce) this.callbacks.buttonLoading?.(true)
        return false
      }
      // One of the actions that followed an answer may have ended it all.
      if (run.isStopped) {
        this.callbacks.buttonLoading?.(true)
        return false
      }
    }
    this.callbacks.buttonLoading?.(interfaces)
  }

  private perform(action: ActionConfig, run: Run) {
    // Nobody may have set it up to its end; the others run all the same.
    return operationFor(action)?.(this, { params: {}, ...action }, run)
  }

  /** Actions that follow an answer or a page that closed: a run of their own, which nobody waits for. */
  async runLater(actions?: readonly ActionEntry[]) {
    try {
      await this._executeActions(actions)
    } catch (error) {
      console.error(error)
    }
  }

  _findComponentObj(uid: string): ComponentNode | undefined {
    return nodesByUid(this.page.pageInfor).get(uid)
  }

  _getObjVal(reference: unknown, currentCompUid = this.extraData.currentCompUid): any {
    return getDataObjectValue({ ...this.context(), currentCompUid }, reference)
  }

  /** Writes where a reference points. Loop items, system values and replies are only read. */
  _setObjVal(reference: ValueRef, value: unknown, currentCompUid = '') {
    const [kind, ...path] = reference
    const id = String(path[0])
    switch (Number(kind)) {
      case dataKinds.parameter:
        return this.setPageValue('paramList', path, value)
      case dataKinds.variable:
        return this.setPageValue('variableConfig', path, value)
      case dataKinds.cache: {
        const cache = entryOf(this.page.varMap.cacheList, id)
        return cache && writeCache(cache, value)
      }
      case dataKinds.component:
        return this.setComponentValue(id, path.slice(1), value)
      case dataKinds.currentComponent:
        return this.setComponentValue(currentCompUid, path, value)
    }
  }

  /** The whole value, or a field of a record. */
  private setPageValue(list: 'paramList' | 'variableConfig', [id, ...field]: ValueRef, value: unknown) {
    const { varMap, setVarMap } = this.page
    const entry = entryOf(varMap[list], id)
    if (!entry) return
    const whole = field.length ? withValueAt(valueOf(entry), field, value, true) : value
    setVarMap({ list, id: String(id), value: whole })
  }

  private setComponentValue(uid: string, path: ValueRef, value: unknown) {
    if (value === undefined) return
    const [first, ...rest] = path
    if (!String(first).startsWith(attributeMark)) return this._setSaasDataVal(uid, value, path)
    const { dynamicCompAttr, setDynamicCompAttr } = this.page
    const key = this.keyIn(dynamicCompAttr, uid)
    const name = String(first).slice(attributeMark.length)
    const attributes = withValueAt(dynamicCompAttr[key] ?? {}, [name, ...rest], value)
    setDynamicCompAttr({ ...dynamicCompAttr, [key]: attributes })
  }

  _setSaasDataVal(uid: string, value: unknown, path: ValueRef = []) {
    if (value === undefined) return
    const { saasData, updateSaasData } = this.page
    const key = this.keyIn(saasData, uid)
    const entry = saasData[key]
    const isWhole = !path.length || path[0] === wholeValue
    const changed = isWhole
      ? value
      : isEmpty(entry)
        ? { [String(path[0])]: value }
        : withValueAt(entry, path, value)
    if (changed !== entry) updateSaasData({ uid: key, value: changed })
  }

  private keyIn(record: object, uid: string) {
    return entryKey(record, uid, key => Boolean(this._findComponentObj(key)))
  }

  /** Fills the references inside a text; `extra` may bring a loop item and a translation. */
  _resolveDynamicParamsStr(
    text: string,
    saasData = this.page.saasData,
    { partVariable, i18n }: ExtraData = this.extraData,
    asShare = false,
  ): string {
    const context = { ...this.context(), saasData, ...(partVariable && { partVariable }) }
    return fillText(text, context, { i18n, asShare })
  }

  /** A text of an action, in the member's language and with its values. */
  textOf(text: string, i18n?: I18nText) {
    return fillText(text, this.context(), { i18n })
  }

  /** Makes assignments. With `data` their sources lie in it, as in a reply. */
  _setData({
    assignConfig = [],
    data,
    layoutInfo,
  }: {
    assignConfig?: readonly Assignment[]
    data?: unknown
    layoutInfo?: ExtraData['layoutInfo']
  }) {
    const mode = data === undefined ? 'selfData' : 'outData'
    const before = { ...this.page.saasData }
    for (const entry of assignConfig) {
      const context = { ...this.context(), data: data ?? {} }
      if ('paramMaps' in entry) {
        const isMade = evaluateConditionRules({ ...context, rules: entry.conditionGroup })
        if (isMade) this._setData({ assignConfig: entry.paramMaps, data, layoutInfo })
      } else if (entry.code && (this.isNewest() || isListChange(entry))) {
        const target = entry.code as ValueRef
        const isStageItem =
          Number(target[0]) === dataKinds.loopItem && layoutInfo?.belongto === compNames.stage
        if (isStageItem) this.setStageValue(entry, context, mode, layoutInfo!)
        else this._setObjVal(target, assignmentValue(context, entry, mode), entry.currentCompUid)
      }
    }
    if (this.isTapped && assignConfig.length) noteTapped(this.page, 'variables')
    for (const [uid, value] of Object.entries(this.page.saasData)) {
      if (this.isTapped && value !== before[uid]) noteTapped(this.page, uid)
      if (value === before[uid] || !isRecord(value) || !isRecord(before[uid])) continue
      const whole = agreed(before[uid], value)
      if (whole !== value) this.page.updateSaasData({ uid, value: whole })
    }
  }

  /** The item of a stage lies in the value of its container. */
  private setStageValue(
    row: Exclude<Assignment, { paramMaps: unknown }>,
    context: MappingContext,
    mode: ReadingMode,
    { parentUid = '', stageIndex = 0 }: NonNullable<ExtraData['layoutInfo']>,
  ) {
    const [, ...field] = row.code as ValueRef
    const container = this._getObjVal([dataKinds.component, parentUid])
    const path = ['code', stageIndex, stageForm, ...wayInto({}, field)]
    const present = { [dataKinds.component]: follow(container, path) }
    const value = assignmentValue(
      { ...context, oldData: { data: present, assignType: 'outData' } },
      { ...row, code: [dataKinds.component] },
      mode,
    )
    this._setObjVal([dataKinds.component, parentUid], withValueAt(container, path, value, true))
  }

  /** Tells whoever follows the calls of the page's interfaces. */
  emit(
    event: 'interfaceStart' | 'interfaceSuccess' | 'interfaceError' | 'interfaceFinally',
    value?: unknown,
  ) {
    rootVm.$emit(event, value)
  }
}

/** Runs the events of a page itself. */
export class PageEventManage extends EventManage {}
