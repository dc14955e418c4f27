import { describeField, helpText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '评分',
  icon: 'star',
  defaults: { rateNumber: 5, ruleType: 'customDetail' },
  texts: node => [helpText(node), ...ruleTexts(node)],
})
