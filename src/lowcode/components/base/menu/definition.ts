/*
 * Describes the menu for the designer, with the texts and actions of its entries at every level.
 */
import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'
import type { MenuItem } from './menuItems'

/**
 * Lists an entry before its children, depth first. An entry without `children` passes undefined,
 * which becomes an empty list and ends the recursion.
 */
const itemTexts = (items: readonly MenuItem[] = []): ReturnType<ComponentDefinition['texts']> =>
  items.flatMap(item => {
    const path = `菜单项-${item.titleI18n?.zhCn || item.title}`
    return [
      { path, owner: item, key: 'title' },
      { path, events: item.bindingInfo ?? [] },
      ...itemTexts(item.children),
    ]
  })

export default {
  title: '菜单',
  icon: 'menu',
  group: '基础组件',
  states: viewStates,
  events: [],
  texts: node => [titleText(node), ...itemTexts(node.compAttr.menuList)],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
