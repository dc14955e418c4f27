import type { ActionEvent } from './actions'

/** The keys under which a list of functions keeps the same settings: each kind of list has its own. */
export interface FunctionKeys {
  name: string
  nameI18n: string
  icon: string
  events: string
  /** Whether the member is asked first, and what. */
  asks: string
  question: string
  /** Its event; "click" where nothing is said. */
  event?: Omit<ActionEvent, 'actions'>
}

/** The buttons of a button bar. */
export const barButtonKeys: FunctionKeys = {
  name: 'name',
  nameI18n: 'nameI18n',
  icon: 'btnIcon',
  events: 'bindingEvents',
  asks: 'required',
  question: 'requiredText',
}

/** The buttons of one step of a form. */
export const stepButtonKeys: FunctionKeys = { ...barButtonKeys, events: 'events' }

/** What tables offer for their rows, and cards for a swipe. */
export const itemFunctionKeys: FunctionKeys = { ...barButtonKeys, events: 'bindingInfo' }

/** The buttons of a form table, and what it offers on each row. */
export const formTableKeys: FunctionKeys = {
  ...barButtonKeys,
  events: 'events',
  asks: 'needEnsure',
  question: 'ensureText',
}
export const rowFunctionKeys: FunctionKeys = { ...formTableKeys, events: 'eventBindingConfigList' }

/** The icons beside each entry of a tree. */
export const treeIconKeys: FunctionKeys = {
  ...barButtonKeys,
  name: 'iconName',
  nameI18n: 'iconNameI18n',
  icon: 'type',
  event: { eventName: '目录点击事件', eventType: 'catalogue' },
}

/** A function as its list stores it: what all lists call the same, beside the keys of its own. */
export interface ListedFunction {
  id?: string | number
  key?: string
  /** Only whoever has this right sees it. */
  authType?: string | number
  isShowByRule?: boolean
  rules?: any
  [key: string]: any
}

export const newEvent = ({ event }: Partial<FunctionKeys> = {}): ActionEvent => ({
  ...(event ?? { eventName: '点击事件', eventType: 'click' }),
  actions: [],
})

/** What a new function starts with. */
export const newFunction = (keys: FunctionKeys, id: string): Record<string, any> => ({
  key: `function-${id}`,
  [keys.name]: '新增功能',
  [keys.nameI18n]: null,
  [keys.asks]: false,
  [keys.question]: '确定执行该操作？',
  [`${keys.question}I18n`]: { zhCn: '确定执行该操作？', i18nKey: 'lkh.1074028' },
  type: 'default',
  size: 'small',
  [keys.icon]: '',
  iconPosition: 'left',
  [keys.events]: [newEvent(keys)],
})
