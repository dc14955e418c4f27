import { startPictures } from '../../components/form/uploadimg-comp/startPictures'
import { compNames, type ComponentNode } from '../../records/nodes'
import { isEmpty } from '../../values/paths'

/**
 * Older pages keep among a field's own settings whether it is required, and what it starts with. Members' pages look there
 * first, so what panels write beside them would not count.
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
