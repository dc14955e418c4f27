import { rootVm } from '@/commons/rootView'
import type { ActionConfig, ActionEntry, ActionEvent, ActionOf } from '../records/actions'
import type { I18nText } from '../records/i18nText'
import type { ConditionRules } from '../records/conditions'
import { compNames, type BelongInfo, type ComponentNode, type StagePlace } from '../records/nodes'
import type { Assignment, ParamRow } from '../records/params'
import { dataKinds, stageForm, wayInto, type ValueRef } from '../records/references'
import {
  claim,
  forgetClaims,
  forgetOwn,
  isNewestRun,
  isOutdated,
  isTyped,
  nextAct,
  noteOwn,
  ownAt,
  ownValues,
  pageItself,
  runOf,
  type Answer,
  type Doer,
  type Place,
} from '../page/claims'
import { forChoice, isChosen, noteCache } from '../page/choices'
import { draft } from '../page/drafts'
import { noteProduct } from '../page/products'
import type { InsertedPage } from '../page/opener'
import { pageData, type PageInterface } from '../page/pageInterface'
import type { SaasValidator } from '../page/pageModule'
import {
  isOfComponent,
  placeOfReference,
  placesOfReferences,
  put,
  putTogether,
  valueAt,
  valuePlace,
  withValues,
} from '../page/places'
import { isSentByTap } from '../page/sentByTaps'
import { foundBy, hasText, unsentOn } from '../page/unsent'
import { forgetRefusal } from '../service/words'
import { conditionsIn, evaluateConditionRules } from '../values/conditions'
import { fillText } from '../values/fillText'
import { assignmentValue, type MappingContext } from '../values/mapping'
import { nodesByUid } from '../values/nodes'
import { follow, isSameValue } from '../values/paths'
import { getDataObjectValue, type ReadingMode } from '../values/references'
import { changesList, isFixed, sourcesOf } from '../values/written'
import { operationFor } from './operations'

/** The context of the event: component, card or row, parameters. */
export interface ExtraData {
  /** Who started the run, if it was not a tap by the member just now. */
  doer?: Doer
  /** The response that the run follows. */
  answer?: Answer
  /** The component that the event belongs to. */
  currentCompUid?: string
  /** The record of the card, row or stage item. */
  partVariable?: Record<string, any>
  eventParams?: unknown
  interfaceResponse?: unknown
  belongInfo?: BelongInfo | null
  /** Extra query parameters for the address of a page that the run opens. */
  jumpData?: Record<string, unknown>
  layoutInfo?: StagePlace
  /** The translations of the text that is filled. */
  i18n?: I18nText
}

export interface Callbacks {
  /** The page has an event for coming back, so this one sends nothing, and leaves caches that a tap has written. */
  onlyLooks?: boolean
  /** The page runs this for the first time after a reload. */
  isReload?: boolean
  /** Called when the run has ended and no action stopped it. */
  executeActionsFinished?(): void
  buttonLoading?(state?: number | boolean): void
  onValidateFail?(): void
  /** Shows an inserted page in the card that the event came from. */
  onInsert?(page: InsertedPage): void
  /** Called for each request. `answer` rejects if the request fails. */
  onAsk?(
    action: ActionOf<'setInterface'>,
    answer: Promise<{ isRefused?: boolean; reply: unknown } | undefined>,
  ): void
  /** Called for what is not stored with the page, such as the check mode of a list. */
  onPassing?(): void
  /** A page that this run opened has returned values, by name. */
  onReturn?(values: Record<string, unknown>): void
}

/** One run of an action list, including nested lists and the actions after a response. */
export interface Run {
  isStopped: boolean
}

const isStageItem = ({ code }: Pick<ParamRow, 'code'>) => Number(code[0]) === dataKinds.loopItem

/** Runs the actions that are configured for an event of a page or component. */
export class EventManage {
  /** Who started the run, the member or the page itself. Decides who wins if both write the same value. */
  doer: Doer
  eventType = ''
  /** All actions of the event. */
  actions: readonly ActionEntry[] = []
  extraData: ExtraData = {}
  callbacks: Callbacks = {}
  saasDataValidators: readonly SaasValidator[] = []
  /** The response that these actions follow. */
  answer?: Answer
  /** What the conditions around these actions have asked about. */
  conditions: readonly Place[] = []
  /** The same for conditions that no longer hold: who has written there has already done so. */
  guarded: readonly Place[] = []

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

  /** The data that references can read, including values that this run has written itself. */
  context() {
    const { currentCompUid, partVariable, eventParams = {}, interfaceResponse = {} } = this.extraData
    return {
      ...withValues(pageData(this.page, partVariable), ownValues(this.page, this.doer)),
      currentCompUid,
      eventVariable: eventParams,
      resBody: interfaceResponse,
    }
  }

  /**
   * Whether the run may still navigate, ask or show a loader: not if the member has left the page or started the
   * event again.
   */
  mayLead() {
    const { isSilent, run } = this.doer
    const isWaitedFor = Boolean(run.sent) || isNewestRun(this.doer)
    return !isSilent && !this.page.isGone && this.page.here.isOpen() && isWaitedFor
  }

  /** For the actions that follow a response: they can all read it, even after a confirm dialog. */
  after(interfaceResponse: unknown): EventManage {
    return this.with({ extraData: { ...this.extraData, interfaceResponse } })
  }
  with(own: Partial<EventManage>): EventManage {
    return Object.assign(Object.create(this), own)
  }

  /**
   * Call this before the run opens a dialog or a page. What the member does there counts as a new action at that
   * moment. A page can also return values without the member.
   */
  beforeAnswer() {
    const known = ownValues(this.page, this.doer).map(value => ({ ...value, isKept: true }))
    return (isMember = true): EventManage => {
      const following: EventManage = Object.create(this)
      if (isMember) {
        following.doer = nextAct([...known])
        // What follows is not repeated with the request.
        if (this.answer?.again) following.answer = undefined
      } else if (this.doer.by !== 'member') following.doer = pageItself(this.page)
      return following
    }
  }

  /** Runs the first action list for an event type. The promise resolves when the run has ended. */
  async execute(
    eventType: string,
    actionData: readonly ActionEvent[] | undefined,
    { doer = nextAct(), answer, ...extraData }: ExtraData = {},
    callbacks: Callbacks = {},
  ) {
    this.callbacks = callbacks
    const event = Array.isArray(actionData)
      ? (actionData as ActionEvent[]).find(entry => entry.eventType === eventType)
      : undefined
    if (event?.actions?.length) {
      forgetRefusal()
      this.eventType = eventType
      this.actions = event.actions
      this.doer = runOf(doer, event.actions)
      this.answer = answer
      this.extraData = extraData
      this.saasDataValidators = this.page.saasDataValidators
      if ((await this._executeActions(event.actions)) === false) return
    }
    callbacks.executeActionsFinished?.()
  }

  /** Runs the actions in order. Returns false if one of them stopped the run. */
  async _executeActions(
    actions: readonly ActionEntry[] = [],
    run: Run = { isStopped: false },
    behind: readonly ActionEntry[] = [],
  ): Promise<false | void> {
    let interfaces = 0
    for (const [index, entry] of actions.entries()) {
      const following = [...actions.slice(index + 1), ...behind]
      if ('conditionGroup' in entry) {
        const rules = entry.conditionGroup
        const holds = evaluateConditionRules({ ...this.context(), rules })
        const inner = this.under(rules)
        if (holds && this.doer.again && !this.holdsNow(rules)) inner.guarded = inner.conditions
        if (holds && (await inner._executeActions(entry.actions, run, following)) === false) return false
        continue
      }
      if (!entry.type) continue
      if (entry.type === 'setInterface') interfaces++
      if ((await this.perform(entry, run, following)) === false) {
        run.isStopped = true
        if (this.page.profile.stopsAtOnce) this.callbacks.buttonLoading?.(true)
        return false
      }
      // An action that followed a response may have stopped the whole run.
      if (run.isStopped) {
        this.callbacks.buttonLoading?.(true)
        return false
      }
    }
    this.callbacks.buttonLoading?.(interfaces)
  }

  /** Whether a condition holds for what the page shows, and for what this run has found out. */
  private holdsNow(rules: ConditionRules) {
    const shown = this.with({ doer: { ...this.doer, again: undefined } })
    return evaluateConditionRules({ ...shown.context(), rules })
  }

  /** For actions and assignments with a condition. */
  private under(rules: ConditionRules) {
    const asked = conditionsIn(rules).map(({ leftField }) => leftField ?? [])
    const conditions = [...this.conditions, ...placesOfReferences(this.page, asked)]
    return forChoice(this.with({ conditions }), conditions)
  }

  private perform(action: ActionConfig, run: Run, behind: readonly ActionEntry[]) {
    // The action may be configured only in part. The others must still run.
    return operationFor(action)?.(this, { params: {}, ...action }, run, behind)
  }

  /** Runs the actions after a response or a closed page in the background: errors are only logged. */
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

  /** Where an assignment writes. The item of a stage is stored in the value of its container. */
  placeOf(
    { code, currentCompUid }: Pick<ParamRow, 'code' | 'currentCompUid'>,
    stage = this.extraData.layoutInfo,
  ) {
    if (!isStageItem({ code })) return placeOfReference(this.page, code as ValueRef, currentCompUid)
    const { belongto, parentUid = '', stageIndex = 0 } = stage ?? {}
    if (belongto !== compNames.stage || stageIndex < 0) return undefined
    return valuePlace(parentUid, 'code', stageIndex, stageForm, ...wayInto({}, (code as ValueRef).slice(1)))
  }

  /**
   * Writes a value, unless somebody with priority has written there. `goesOn`: the new value is based on the current
   * one, as when an item is added to a list, so it overwrites nobody.
   */
  write(place: Place, value: unknown, row?: ParamRow, goesOn = Boolean(row && changesList(row))): unknown {
    const { page, doer } = this
    const source = row?.rightValue
    const fixed = row && isFixed(row)
    const isOfCard = Array.isArray(source) && Number(source[0]) === dataKinds.loopItem
    // The card that was tapped is a choice, and no state that the platform has after a save.
    if (isOfCard && !goesOn && doer.run.sent)
      return this.with({ doer: { ...doer, run: { ...doer.run, sent: undefined } } }).write(
        place,
        value,
        row,
        goesOn,
      )
    if (place[0] === 'cache') return this.writeCache(place, value, fixed)
    const makesWay = row && isStageItem(row)
    const isTold = this.answer && !fixed && !goesOn
    const sources = placesOfReferences(page, sourcesOf(row && [row]))
    const asked = [...sources, ...this.conditions, ...(this.answer?.asked ?? [])]
    if (doer.again) return draft(this, place, value, source, { makesWay, asked, goesOn, isTold })
    if (isOutdated(page, doer)) return
    // What the page makes again from its values, such as a sum after a reload, is still the member's if it is the same.
    const isUnchanged = doer.by === 'page' && doer.isFollowing && isSameValue(valueAt(page, place), value)
    if (isUnchanged && ownAt(page, place).length) return
    // Who has chosen the same again has changed nothing that only follows from it, such as a usual level.
    const isOfCache = sources.some(([kind]) => kind === 'cache')
    if (doer.choice?.isSame && !isOfCache && hasText(page, place) && unsentOn(page, place).some(isTyped))
      return
    // A count that is still to be sent is not part of the response that it follows.
    const answer = goesOn && isSentByTap(page, place) ? undefined : this.answer
    const found = goesOn ? ownAt(page, place).flatMap(one => foundBy(page, one) ?? [])[0] : undefined
    // A row that a save has changed belongs to the search that has found it.
    const isOfSearch = found && doer.run.sent
    const more = { answer, isFixed: fixed, asked, goesOn: goesOn ? { found } : undefined }
    const isFree = isOfSearch || claim(page, doer, place, more)
    // What a tap has read too late was never shown.
    if (isFree || goesOn || doer.source) noteProduct(this, place, value, { asked, isTold, goesOn })
    if (isFree || goesOn) put(page, place, value, makesWay)
    if (doer.choice)
      doer.choice.made = [
        ...doer.choice.made,
        { place, number: doer.number, by: doer.leavesText ? 'page' : 'member' },
      ]
    if (goesOn) return
    if (isFree) forgetClaims(page, place)
    // Who leaves a text reads it, too.
    if (doer.by === 'member' && (isFree || !doer.leavesText)) noteOwn(doer, { place, value, isKept: !isFree })
  }

  /** All pages share a cache, so each page that opens sets it again, unless a tap here has yet to send its value. */
  private writeCache(place: Place, value: unknown, fixed?: boolean) {
    const { page, doer } = this
    const isWaiting = unsentOn(page, place).length > 0 && isSentByTap(page, place)
    if (doer.by === 'page' && isWaiting) return
    if (doer.again) forgetOwn(doer, place)
    if (this.callbacks.onlyLooks && isChosen(page, place)) return
    noteProduct(this, place, value)
    forgetClaims(page, place, true)
    claim(page, doer, place, { isFixed: fixed })
    const before = valueAt(page, place)
    put(page, place, value)
    noteCache(page, place, doer, !isSameValue(before, valueAt(page, place)))
  }

  /** Fills the references in a text. `extra` can hold a loop item and translations. */
  _resolveDynamicParamsStr(
    text: string,
    saasData = this.page.saasData,
    { partVariable, i18n }: ExtraData = this.extraData,
    asShare = false,
  ): string {
    const context = { ...this.context(), saasData, ...(partVariable && { partVariable }) }
    return fillText(text, context, { i18n, asShare })
  }

  /** A text of an action, translated and with its references filled. */
  textOf(text: string, i18n?: I18nText) {
    return fillText(text, this.context(), { i18n })
  }

  /** Makes assignments. If `data` is given, such as a response, the sources are read from it. */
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
      if ('paramMaps' in entry) {
        const context = { ...this.context(), data: data ?? {} }
        const isMade = evaluateConditionRules({ ...context, rules: entry.conditionGroup })
        if (isMade) this.under(entry.conditionGroup).assign(entry.paramMaps, data, mode, layoutInfo)
      } else if (entry.code) {
        const manage = forChoice(this, placesOfReferences(this.page, sourcesOf([entry])))
        const context = { ...manage.context(), data: data ?? {} }
        const place = this.placeOf(entry, layoutInfo)
        if (!place) continue
        const value = isStageItem(entry)
          ? this.stageValue(place, entry, context, mode)
          : assignmentValue(context, entry, mode)
        if (value !== undefined || !isOfComponent(place)) manage.write(place, value, entry)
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

  /** Reports the state of requests to listeners outside the page. */
  emit(
    event: 'interfaceStart' | 'interfaceSuccess' | 'interfaceError' | 'interfaceFinally',
    value?: unknown,
  ) {
    rootVm.$emit(event, value)
  }
}

export class PageEventManage extends EventManage {}
