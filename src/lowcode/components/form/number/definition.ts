/*
 * Describes the number field, whose texts include the default value like those of text fields.
 */
import { describeField, defaultTexts, helpText, promptText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '数字',
  icon: 'calculator',
  texts: node => [promptText(node), helpText(node), ...ruleTexts(node), ...defaultTexts(node)],
})
