/*
 * Describes the rating field, whose texts are help and rule messages.
 */
import { describeField, helpText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '评分',
  icon: 'star',
  texts: node => [helpText(node), ...ruleTexts(node)],
})
