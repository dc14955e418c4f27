/*
 * Describes the dropdown like the single choice, with another title and icon.
 */
import { describeChoice } from '../../fieldDefinition'

export default describeChoice({
  title: '下拉选择',
  icon: 'down-square',
})
