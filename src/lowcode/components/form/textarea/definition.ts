/*
 * Describes the multi-line field, whose texts include the prompt, help, rule messages and default.
 */
import { defaultTexts, describeField, helpText, promptText, ruleTexts } from '../../fieldDefinition'

export default describeField({
  title: '多行文本',
  icon: 'align-left',
  fresh: { showTextCount: true },
  texts: node => [promptText(node), helpText(node), ...ruleTexts(node), ...defaultTexts(node)],
})
