import type { EventManage, ExtraData } from '../actions/EventManage'
import type { TrigFunc } from '../page/events'
import type { BelongInfo, ComponentNode } from '../records/nodes'

/** What containers pass down to the components inside them. */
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
  /** Writes the component's value into the record of its card or stage. Without it the value is in the page's data. */
  write?: (uid: string, value: unknown) => void
  /** Distinguishes the items of a repeated template, in which each uid occurs once per item. */
  itemKey?: string
  /** Whether the step or tab that contains the component is shown, with all steps and tabs around it. */
  isStepShown?: () => boolean
  /** The stage that contains the component, for its actions. */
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

/** The props of every configured component, including those of outside libraries. */
export interface NodeProps extends ItemScope {
  compData: ComponentNode
  /** Runs an event of the component. */
  trigFunc: TrigFunc
  initCompEventManageInstance: () => EventManage
}

/** The same names for functional components, which have to declare their props. */
export const nodePropNames = [...scopeNames, 'compData', 'trigFunc', 'initCompEventManageInstance'] as const

/** Where a component is, as a context for its events. */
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
