/*
 * Describes the text field, which has an `enter` event besides the usual ones and starts with its
 * counter on.
 */
import {
  defaultTexts,
  describeField,
  fieldEvents,
  helpText,
  promptText,
  ruleTexts,
} from '../../fieldDefinition'

export default describeField({
  title: '单行文本',
  icon: 'edit',
  fresh: { showTextCount: true },
  events: [...fieldEvents, 'enter'],
  texts: node => [promptText(node), helpText(node), ...ruleTexts(node), ...defaultTexts(node)],
})
