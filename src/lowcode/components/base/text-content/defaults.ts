/**
 * A stored text without `value` counts as empty.
 */
export default { value: '' }
