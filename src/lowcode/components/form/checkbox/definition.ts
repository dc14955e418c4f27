/*
 * Describes the multiple choice field, adding an event for new options to the usual ones.
 */
import { describeChoice, fieldEvents } from '../../fieldDefinition'

export default describeChoice({
  title: '多选',
  icon: 'check-square',
  events: [...fieldEvents, 'addSelectOption'],
  eventData: () => ({ addSelectOption: [{ code: 'option', label: '新增的词条', dataType: 'SHORT_TEXT' }] }),
})
