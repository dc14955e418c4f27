/*
 * Describes the rich text field: its value can be referenced as plain or formatted text, and new
 * fields start with all editor tools and a plain content box.
 */
import { fieldsOf, oneRecord } from '../../chosenData'
import {
  chosenFieldFault,
  chosenTextPlaces,
  describeField,
  hasOwnSettings,
  ruleText,
} from '../../fieldDefinition'
import type { FieldRule } from '../../../records/fieldRules'
import { editorTools } from '../../../editor/tools'
import { plainContent } from './contentStyle'

/** Describes the field's data for references. */
export const definedSaaSData = oneRecord(
  '富文本详情',
  fieldsOf({ text: ['纯文本', 'LONG_TEXT'], html: ['富文本', 'LONG_TEXT'] }),
)

export default describeField({
  title: '富文本',
  icon: 'font-size',
  fresh: { textCount: 200, toolbar: Object.keys(editorTools), contentStyle: plainContent },
  data: () => definedSaaSData,
  texts(node) {
    // Rules count only while the field uses its own settings; a bound field adds none here.
    const rules: FieldRule[] = (hasOwnSettings(node) && node.compAttr.customDetail?.rules) || []
    // Rules without a message have no text to list.
    const ofLengths = rules.filter(({ type, message }) => type !== 'REQUIRED' && message)
    return [...chosenTextPlaces(node), ...ofLengths.map(ruleText('自定义规则'))]
  },
  check: chosenFieldFault,
})
