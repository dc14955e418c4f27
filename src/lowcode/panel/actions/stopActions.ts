import type { ActionEditor } from '../bindings/actionEditors'

/** Ends the run; nothing is to be set. */
export default {
  label: '结束活动',
  place: 70,
} satisfies ActionEditor<'stopActions'>
