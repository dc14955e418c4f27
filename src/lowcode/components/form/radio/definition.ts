/*
 * Describes the single choice entirely through the shared description of choices.
 */
import { describeChoice } from '../../fieldDefinition'

export default describeChoice({
  title: '单选',
  icon: 'check-circle',
})
