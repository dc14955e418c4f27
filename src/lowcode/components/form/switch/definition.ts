/*
 * Describes the switch, whose option names also count as texts.
 */
import { describeField, helpText, optionTexts, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '开关',
  icon: 'swap',
  texts: node => [helpText(node), ...optionTexts(node), ...ruleTexts(node)],
})
