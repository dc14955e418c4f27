import type { ActionEvent } from './actions'

/** The keys under which a list of functions keeps the same settings: each kind of list has its own. */
export interface FunctionKeys {
  name: string
  nameI18n: string
  icon: string
  events: string
}

/** The buttons of a button bar. */
export const barButtonKeys: FunctionKeys = {
  name: 'name',
  nameI18n: 'nameI18n',
  icon: 'btnIcon',
  events: 'bindingEvents',
}

/** The buttons of one step of a form. */
export const stepButtonKeys: FunctionKeys = {
  name: 'name',
  nameI18n: 'nameI18n',
  icon: 'btnIcon',
  events: 'events',
}

const clickEvent = (): ActionEvent => ({ eventName: '点击事件', eventType: 'click', actions: [] })

/** What a new function starts with. */
export const newFunction = (keys: FunctionKeys, id: string): Record<string, any> => ({
  key: `function-${id}`,
  [keys.name]: '新增功能',
  [keys.nameI18n]: null,
  required: false,
  requiredText: '确定执行该操作？',
  requiredTextI18n: { zhCn: '确定执行该操作？', i18nKey: 'lkh.1074028' },
  type: 'default',
  size: 'small',
  [keys.icon]: '',
  iconPosition: 'left',
  [keys.events]: [clickEvent()],
})
