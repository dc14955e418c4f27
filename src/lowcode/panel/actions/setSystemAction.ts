import type { ActionEditor } from '../bindings/actionEditors'

/** Opens, leaves, checks or asks something on the page: a file for each of these. */
export default { label: '页面活动', place: 30 } satisfies ActionEditor<'setSystemAction'>
