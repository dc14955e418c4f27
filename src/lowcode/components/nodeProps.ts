import type { EventManage, ExtraData } from '../actions/EventManage'
import type { TrigFunc } from '../page/events'
import type { BelongInfo, ComponentNode } from '../records/nodes'

/** What a component hears of the containers around it. */
export interface ItemScope {
  /** The record of the card or row. */
  value?: Record<string, any>
  isCardList?: boolean
  belongInfo?: BelongInfo | null
  currentTabKey?: string
  parentTabKey?: string
  isInStepContainer?: boolean
  isStageComp?: boolean
  isLayoutComp?: boolean
  isInCardMultiple?: boolean
  cardContainerTabKey?: string
  /** Keeps the value of a component in the record of its card or stage. Without it the page's data hold the value. */
  write?: (uid: string, value: unknown) => void
  /** Tells the items of repeated templates apart, where one uid stands in each of them. */
  itemKey?: string
  /** Whether the step or tab is shown that a component stands on, and those around it. */
  isStepShown?: () => boolean
  /** The stage around a component, as its actions find it. */
  layoutInfo?: ExtraData['layoutInfo']
}

export const scopeNames = [
  'value',
  'isCardList',
  'belongInfo',
  'currentTabKey',
  'parentTabKey',
  'isInStepContainer',
  'isStageComp',
  'isLayoutComp',
  'isInCardMultiple',
  'cardContainerTabKey',
  'write',
  'itemKey',
  'isStepShown',
  'layoutInfo',
] as const satisfies readonly (keyof ItemScope)[]

/** What every configured component is given, those of outside libraries too. */
export interface NodeProps extends ItemScope {
  compData: ComponentNode
  /** Runs an event of the component. */
  trigFunc: TrigFunc
  initCompEventManageInstance: () => EventManage
}

/** The same for components without a template, which have to name them. */
export const nodePropNames = [...scopeNames, 'compData', 'trigFunc', 'initCompEventManageInstance'] as const

/** What the events of a component tell of it and its place. */
export const placeOf = ({
  value,
  belongInfo,
  layoutInfo,
  compData,
}: ItemScope & Pick<NodeProps, 'compData'>): ExtraData => ({
  currentCompUid: compData.compAttr.uid,
  partVariable: value,
  belongInfo,
  layoutInfo,
})
