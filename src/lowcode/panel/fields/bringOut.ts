import { startPictures } from '../../components/form/uploadimg-comp/startPictures'
import { compNames, type ComponentNode } from '../../records/nodes'
import { isEmpty } from '../../values/paths'

/**
 * Migration: older pages store `required` and the default value in the field's own settings. The runtime reads those
 * first, so values set in the panel would have no effect. This moves them to the component.
 */
export function bringOut({ compName, compAttr }: ComponentNode) {
  if (compAttr.ruleType !== 'customDetail' || !compAttr.customDetail) return
  const { required, defaultValue, ...own } = compAttr.customDetail
  if (required !== undefined) compAttr.required = required
  const start =
    compName === compNames.richText
      ? { value: defaultValue }
      : compName === compNames.pictures
        ? { uploadImg: startPictures(compAttr)[0], avatar: startPictures(compAttr)[0] }
        : undefined
  if (start && !isEmpty(defaultValue)) Object.assign(compAttr, start, { typeOfValue: 'value' })
  compAttr.customDetail = start ? own : { ...own, ...(defaultValue !== undefined && { defaultValue }) }
}
