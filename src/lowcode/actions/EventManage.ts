import { rootVm } from '@/commons/rootView'
import type { ActionConfig, ActionEntry, ActionEvent, ActionOf } from '../records/actions'
import type { I18nText } from '../records/i18nText'
import { compNames, type BelongInfo, type ComponentNode, type StagePlace } from '../records/nodes'
import type { Assignment, ParamRow } from '../records/params'
import { dataKinds, stageForm, wayInto, type ValueRef } from '../records/references'
import {
  claim,
  forgetClaims,
  isNewestRun,
  nextAct,
  noteOwn,
  ownValues,
  pageItself,
  runOf,
  type Answer,
  type Doer,
  type Place,
} from '../page/claims'
import { draft, noteProduct } from '../page/openings'
import type { InsertedPage } from '../page/opener'
import { pageData, type PageInterface } from '../page/pageInterface'
import type { SaasValidator } from '../page/pageModule'
import {
  isOfComponent,
  placeOfReference,
  placesOfReferences,
  put,
  putTogether,
  valuePlace,
  withValues,
} from '../page/places'
import { isSentByTap } from '../page/sentByTaps'
import { unsentOn } from '../page/unsent'
import { forgetRefusal } from '../service/words'
import { evaluateConditionRules } from '../values/conditions'
import { fillText } from '../values/fillText'
import { assignmentValue, type MappingContext } from '../values/mapping'
import { nodesByUid } from '../values/nodes'
import { follow } from '../values/paths'
import { getDataObjectValue, type ReadingMode } from '../values/references'
import { changesList, isFixed, sourcesOf } from '../values/written'
import { operationFor } from './operations'

/** What the place adds that an event comes from. */
export interface ExtraData {
  /** Who has brought it about, where it was not the member just now. */
  doer?: Doer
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
  /** The run asks for something; the answer is rejected where there is none. */
  onAsk?(
    action: ActionOf<'setInterface'>,
    answer: Promise<{ isRefused?: boolean; reply: unknown } | undefined>,
  ): void
  /** A page that the run opened has given values back, by their names. */
  onReturn?(values: Record<string, unknown>): void
}

/** One run of a list with everything inside it. */
export interface Run {
  isStopped: boolean
}

const isStageItem = ({ code }: Pick<ParamRow, 'code'>) => Number(code[0]) === dataKinds.loopItem

/** Runs the actions that are configured for an event of a page or component. */
export class EventManage {
  /** What it writes is theirs. */
  doer: Doer
  eventType = ''
  extraData: ExtraData = {}
  callbacks: Callbacks = {}
  saasDataValidators: readonly SaasValidator[] = []
  /** The answer that has led to these actions. */
  answer?: Answer

  /** `owner`: the custom component that the events belong to. */
  constructor(
    readonly page: PageInterface,
    readonly owner?: ComponentNode,
  ) {
    this.doer = nextAct()
  }

  get currentPageId() {
    return this.page.pageId
  }

  /** Everything that references may point at, as the run knows it. */
  context() {
    const { currentCompUid, partVariable, eventParams = {}, interfaceResponse = {} } = this.extraData
    return {
      ...withValues(pageData(this.page, partVariable), ownValues(this.page, this.doer)),
      currentCompUid,
      eventVariable: eventParams,
      resBody: interfaceResponse,
    }
  }

  /** It leads on, asks or covers the screen only where the member still waits for it. */
  mayLead() {
    const { isSilent, run } = this.doer
    const isWaitedFor = Boolean(run.hasSent) || isNewestRun(this.doer)
    return !isSilent && !this.page.isGone && this.page.here.isOpen() && isWaitedFor
  }

  /** For the actions that follow an answer: each of them can read it, also behind a question that it asks. */
  after(interfaceResponse: unknown): EventManage {
    return this.with({ extraData: { ...this.extraData, interfaceResponse } })
  }
  with(own: Partial<EventManage>): EventManage {
    return Object.assign(Object.create(this), own)
  }

  /**
   * Before the run asks something or opens a page. What the member does there counts as done when they do it; other pages
   * also hand values back by themselves.
   */
  beforeAnswer() {
    const known = ownValues(this.page, this.doer).map(value => ({ ...value, isKept: true }))
    return (isMember = true): EventManage => {
      const following: EventManage = Object.create(this)
      if (isMember) following.doer = nextAct([...known])
      else if (this.doer.by !== 'member') following.doer = pageItself(this.page)
      return following
    }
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
      this.eventType = eventType
      this.doer = runOf(extraData.doer ?? nextAct(), event.actions)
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
    behind: readonly ActionEntry[] = [],
  ): Promise<false | void> {
    let interfaces = 0
    for (const [index, entry] of actions.entries()) {
      const following = [...actions.slice(index + 1), ...behind]
      if ('conditionGroup' in entry) {
        const holds = evaluateConditionRules({ ...this.context(), rules: entry.conditionGroup })
        if (holds && (await this._executeActions(entry.actions, run, following)) === false) return false
        continue
      }
      if (!entry.type) continue
      if (entry.type === 'setInterface') interfaces++
      if ((await this.perform(entry, run, following)) === false) {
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

  private perform(action: ActionConfig, run: Run, behind: readonly ActionEntry[]) {
    // Nobody may have set it up to its end; the others run all the same.
    return operationFor(action)?.(this, { params: {}, ...action }, run, behind)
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

  /** Where an assignment writes. The item of a stage lies in the value of its container. */
  placeOf(
    { code, currentCompUid }: Pick<ParamRow, 'code' | 'currentCompUid'>,
    stage = this.extraData.layoutInfo,
  ) {
    if (!isStageItem({ code })) return placeOfReference(this.page, code as ValueRef, currentCompUid)
    const { belongto, parentUid = '', stageIndex = 0 } = stage ?? {}
    if (belongto !== compNames.stage || stageIndex < 0) return undefined
    return valuePlace(parentUid, 'code', stageIndex, stageForm, ...wayInto({}, (code as ValueRef).slice(1)))
  }

  /** Writes where a reference points. Loop items, system values and replies are only read. */
  _setObjVal(reference: ValueRef, value: unknown, currentCompUid = '') {
    const place = placeOfReference(this.page, reference, currentCompUid)
    if (place) this.write(place, value)
  }

  _setSaasDataVal(uid: string, value: unknown, path: ValueRef = []) {
    this._setObjVal([dataKinds.component, uid, ...path], value)
  }

  /** Writes where nobody comes first. What goes on from the value that stands there leaves theirs in it. */
  write(place: Place, value: unknown, row?: ParamRow, goesOn = Boolean(row && changesList(row))) {
    const { page, doer } = this
    if (place[0] === 'cache') return this.writeCache(place, value)
    const makesWay = row && isStageItem(row)
    const isTold = Boolean(this.answer && row && !isFixed(row) && !goesOn)
    if (doer.again) {
      const asked = placesOfReferences(page, sourcesOf(row && [row]))
      return draft(this, place, value, { makesWay, asked, goesOn, isTold })
    }
    noteProduct(this, place, value, isTold)
    const isFree = claim(page, doer, place, this.answer)
    if (isFree || goesOn) put(page, place, value, makesWay)
    if (goesOn) return
    if (isFree) forgetClaims(page, place)
    if (doer.by === 'member') noteOwn(doer, { place, value, isKept: !isFree })
  }

  /** A cache belongs to no page: each one that opens sets it, but for what a tap there has yet to send. */
  private writeCache(place: Place, value: unknown) {
    const { page, doer } = this
    const isWaiting = unsentOn(page, place).length > 0 && isSentByTap(page, place)
    if (doer.by === 'page' && isWaiting) return
    if (doer.again) draft(this, place, value)
    noteProduct(this, place, value)
    forgetClaims(page, place, true)
    claim(page, doer, place)
    put(page, place, value)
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
    putTogether(this.page, () => this.assign(assignConfig, data, mode, layoutInfo))
  }

  private assign(
    assignConfig: readonly Assignment[],
    data: unknown,
    mode: ReadingMode,
    layoutInfo: ExtraData['layoutInfo'],
  ) {
    for (const entry of assignConfig) {
      const context = { ...this.context(), data: data ?? {} }
      if ('paramMaps' in entry) {
        const isMade = evaluateConditionRules({ ...context, rules: entry.conditionGroup })
        if (isMade) this.assign(entry.paramMaps, data, mode, layoutInfo)
      } else if (entry.code) {
        const place = this.placeOf(entry, layoutInfo)
        if (!place) continue
        const value = isStageItem(entry)
          ? this.stageValue(place, entry, context, mode)
          : assignmentValue(context, entry, mode)
        if (value !== undefined || !isOfComponent(place)) this.write(place, value, entry)
      }
    }
  }

  private stageValue([, uid, ...path]: Place, row: ParamRow, context: MappingContext, mode: ReadingMode) {
    const present = { [dataKinds.component]: follow(context.saasData, [uid!, ...path]) }
    return assignmentValue(
      { ...context, oldData: { data: present, assignType: 'outData' } },
      { ...row, code: [dataKinds.component] },
      mode,
    )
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
