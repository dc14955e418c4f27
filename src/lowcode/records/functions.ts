import type { ActionEvent } from './actions'

/** Each kind of button list stores the same settings under different keys. This maps them. */
export interface FunctionKeys {
  name: string
  nameI18n: string
  icon: string
  events: string
  /** Keys for: needs a confirm dialog, and its question. */
  asks: string
  question: string
  /** The event that runs the actions, "click" by default. */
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

/** For rows of tables, and swipe actions of cards. */
export const itemFunctionKeys: FunctionKeys = { ...barButtonKeys, events: 'bindingInfo' }

/** For buttons of a form table, and for its rows. */
export const formTableKeys: FunctionKeys = {
  ...barButtonKeys,
  events: 'events',
  asks: 'needEnsure',
  question: 'ensureText',
}
export const rowFunctionKeys: FunctionKeys = { ...formTableKeys, events: 'eventBindingConfigList' }

/** For icons of tree entries. */
export const treeIconKeys: FunctionKeys = {
  ...barButtonKeys,
  name: 'iconName',
  nameI18n: 'iconNameI18n',
  icon: 'type',
  event: { eventName: '目录点击事件', eventType: 'catalogue' },
}

/** A button as it is stored. These keys are the same in all lists. */
export interface ListedFunction {
  id?: string | number
  key?: string
  /** The permission that a member needs to see it. */
  authType?: string | number
  isShowByRule?: boolean
  rules?: any
  [key: string]: any
}

export const newEvent = ({ event }: Partial<FunctionKeys> = {}): ActionEvent => ({
  ...(event ?? { eventName: '点击事件', eventType: 'click' }),
  actions: [],
})

/** The default settings of a new button. */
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
