import {
  describeField,
  fieldEvents,
  helpText,
  optionTexts,
  promptText,
  ruleTexts,
} from '../../fieldDefinition'

export default describeField({
  title: '多选',
  icon: 'check-square',
  events: [...fieldEvents, 'addSelectOption'],
  eventData: () => ({ addSelectOption: [{ code: 'option', label: '新增的词条', dataType: 'SHORT_TEXT' }] }),
  texts: node => [promptText(node), helpText(node), ...optionTexts(node), ...ruleTexts(node)],
})
