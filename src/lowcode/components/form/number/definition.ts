import { describeField, defaultTexts, helpText, promptText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '数字',
  icon: 'calculator',
  defaults: { isShowStep: '2', step: 1 },
  texts: node => [promptText(node), helpText(node), ...ruleTexts(node), ...defaultTexts(node)],
})
