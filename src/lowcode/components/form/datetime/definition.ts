/*
 * Describes the date field, with prompt, help and rule messages as texts.
 */
import { describeField, helpText, promptText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '日期',
  icon: 'calendar',
  texts: node => [promptText(node), helpText(node), ...ruleTexts(node)],
})
