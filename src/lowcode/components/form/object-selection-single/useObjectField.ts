/*
 * Connects a record field with the page on which members choose. `pick` triggers the configured
 * click event and passes `take` as the return handler; `take` finds the choice under the name from
 * `returnedName`, limits it and writes it to the field.
 */
import type { ActionEvent, JumpParams } from '../../../records/actions'
import { compNames } from '../../../records/nodes'
import { say } from '../../../service/words'
import { pickerText } from '../../../pickers/texts'
import { placeOf, type NodeProps } from '../../nodeProps'
import { useRecordsField } from '../useRecordsField'

/** The name under which the opened page returns the choice. The field stores only the id of that return value. */
function returnedName(events: readonly ActionEvent[], dataFormat: unknown) {
  const [action] = events[0]?.actions ?? []
  const { targetPage } = ((action && 'params' in action && action.params) || {}) as Partial<JumpParams>
  return targetPage?.returnParams?.find(({ id }) => id === dataFormat)?.code
}

/** Records of a data object. Members choose them on a separate page. */
export function useObjectField(props: Readonly<NodeProps>) {
  const isSeveral = () => props.compData.compName === compNames.objects
  const field = useRecordsField(props, {
    isSeveral,
    showField: () => String(props.compData.compAttr.showField ?? 'name'),
  })

  function take(values: Record<string, unknown>) {
    const { bindingInfo = [], dataFormat, limitCount } = field.attributes()
    const given = values[String(returnedName(bindingInfo, dataFormat))]
    // A page that returns nothing under this name leaves the field's value as it is.
    if (!given) return
    // Accepts one record or a list; either way a list is written, even for a single choice.
    const chosen = [given].flat() as object[]
    // A missing or zero limit admits all records. With a limit of 10, twelve returned records
    // cause a warning and the first ten are kept.
    const most = isSeveral() ? Number(limitCount) || chosen.length : 1
    if (isSeveral() && chosen.length > most) say(pickerText('countLimit', most), { type: 'warning' })
    field.write(chosen.slice(0, most))
  }

  return {
    ...field,
    pick() {
      if (!field.mayChoose()) return
      const { bindingInfo: actionData } = field.attributes()
      void props.trigFunc('click', { actionData }, placeOf(props), { onReturn: take })
    },
  }
}
