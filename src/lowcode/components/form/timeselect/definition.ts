/*
 * Describes the time field, whose texts are prompt, help and rule messages.
 */
import { describeField, helpText, promptText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '时间',
  icon: 'clock-circle',
  texts: node => [promptText(node), helpText(node), ...ruleTexts(node)],
})
