import type { EventManage } from '../actions/EventManage'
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
