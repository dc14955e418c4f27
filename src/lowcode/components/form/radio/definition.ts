import { describeField, helpText, optionTexts, promptText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '单选',
  icon: 'check-circle',
  texts: node => [promptText(node), helpText(node), ...optionTexts(node), ...ruleTexts(node)],
})
