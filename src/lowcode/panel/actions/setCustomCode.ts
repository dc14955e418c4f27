/*
 * Lets administrators pick a script function by name. The name is stored inside a nested event
 * record, which `fresh` builds and `check` reads back, so both must agree on that shape.
 */
import type { ActionEditor } from '../bindings/actionEditors'

/** Runs a function of the page's script. */
export default {
  label: '自定义代码',
  place: 60,
  // Components made in the component designer have no script.
  isDisabled: ({ functions, designer }) => !functions.length && designer === 'comp-designer',
  choices: ({ functions, designer }) => [
    ...functions.map(name => ({ value: name, label: name })),
    ...(designer === 'comp-designer' ? [] : [{ value: 'addCode', label: '新增代码' }]),
  ],
  // For the choice ['load'], 'load' ends up at `event.actionData[0].actions[0].actionFunc`.
  // Without a choice the name is '', which `check` reports as not selected.
  fresh: ([name = ''], { eventName, eventType }) => ({
    event: {
      actionData: [{ eventName, eventType, actions: [{ actionFunc: name, actionName: name, params: '{}' }] }],
    },
  }),
  row: () => import('./calls/CodeRow.vue'),
  check({ event }, { functions }) {
    const name = event?.actionData[0]?.actions[0]?.actionFunc
    if (!name) return '请选择方法'
    // Functions are matched by name alone, so a renamed function counts as deleted.
    return functions.includes(name) ? undefined : `方法${name}已被删除`
  },
} satisfies ActionEditor<'setCustomCode'>
