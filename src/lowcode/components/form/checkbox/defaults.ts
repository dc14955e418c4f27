/*
 * A new multiple choice has no options and allows no extra items.
 */
import field from '../fieldDefaults'

export default {
  ...field,
  checkMode: 'check',
  layout: 'inline',
  options: [],
  addExtraItem: false,
  isSimpleStyle: false,
}
