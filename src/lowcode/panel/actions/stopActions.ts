import type { ActionEditor } from '../bindings/actionEditors'

/** Stops the remaining actions. It has no settings. */
export default {
  label: '结束活动',
  place: 70,
} satisfies ActionEditor<'stopActions'>
