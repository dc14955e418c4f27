/*
 * Describes the view action, whose submenu has components on the first level and their states or
 * commands on the second.
 */
import type { ActionEditor } from '../bindings/actionEditors'

/** Shows or hides a component, or sends it a command. */
export default {
  label: '视图活动',
  place: 20,
  choices: ({ views }) => views,
  isDisabled: ({ views }) => !views.length,
  // The menu path ['setView', 'u1', 'show'] arrives here as ['u1', 'show'], giving target 'u1' and
  // value 'show'.
  fresh: ([target = '', value = '']) => ({ target, value }),
  row: () => import('./view/ViewRow.vue'),
  check({ target, value }, { components }) {
    if (!components.some(({ compAttr }) => compAttr.uid === target)) return '组件不存在'
    return value ? undefined : '请选择视图操作'
  },
} satisfies ActionEditor<'setView'>
