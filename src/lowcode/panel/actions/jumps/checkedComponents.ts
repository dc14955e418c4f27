import type { ComponentNode } from '../../../records/nodes'
import { getLabelText } from '../../../texts'
import { collectComponents } from '../../../values/nodes'

/** These components can be validated although they are not fields. */
const withCheck = ['form-table', 'data-table']

/** The components that the action "validate" can check. */
export const checkedComponents = (pageInfor: readonly ComponentNode[]) =>
  collectComponents(
    pageInfor,
    ({ type, compName }) => type === 'business' || type === 'form' || withCheck.includes(compName),
  ).map(({ compAttr }) => ({ value: compAttr.uid, label: getLabelText(compAttr, '<未命名>') }))
