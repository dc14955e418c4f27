import { fieldsOf, oneRecord } from '../../chosenData'
import { chosenFieldFault, chosenTextPlaces, describeField } from '../../fieldDefinition'
import { editorTools } from '../../../editor/tools'

/** What the field offers to references. */
export const definedSaaSData = oneRecord(
  '富文本详情',
  fieldsOf({ text: ['纯文本', 'LONG_TEXT'], html: ['富文本', 'LONG_TEXT'] }),
)

export default describeField({
  title: '富文本',
  icon: 'font-size',
  fresh: { textCount: 200, toolbar: Object.keys(editorTools) },
  data: () => definedSaaSData,
  texts: chosenTextPlaces,
  check: chosenFieldFault,
})
