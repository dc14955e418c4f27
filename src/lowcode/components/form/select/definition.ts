import { describeField, helpText, optionTexts, promptText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '下拉选择',
  icon: 'down-square',
  texts: node => [promptText(node), helpText(node), ...optionTexts(node), ...ruleTexts(node)],
})
