import type { ActionEditor } from '../bindings/actionEditors'

/** The parent entry of all page actions. Each of these has its own file. */
export default { label: '页面活动', place: 30 } satisfies ActionEditor<'setSystemAction'>
