/*
 * Builds the sign-up form in two variants over the same object, and a further form that names no
 * object. The inputs take their label and settings from the object's field definitions, and the
 * submit button validates before it shows the thanks.
 */
import { bindField } from '../../../../src/lowcode/panel/fields/bindField'
import { compNames, type ComponentNode } from '../../../../src/lowcode/records/nodes'
import { button, columns, field, page, tip, words } from '../build'
import { fieldOf, objectIds } from '../objects'
import { pageIds } from '../pageIds'

/** A component that stores its value in a field of the sign-up. */
function bound(compName: string, code: string): ComponentNode {
  const stored = fieldOf('signUp', code)
  const node = field(compName, `sign-up-${code}`, stored.label!)
  // The copy leaves out customDetail and is what bindField changes in place, as its result is not
  // used. The ruleType is set afterwards, so it holds whatever bindField wrote.
  const { customDetail: _, ...compAttr } = node.compAttr
  bindField(compAttr, stored)
  return { ...node, compAttr: { ...compAttr, ruleType: 'fieldDetail' } }
}

/**
 * A function rather than a constant, so that both pages get nodes of their own.
 */
const form = (): ComponentNode[] => [
  words('sign-up-title', '活动报名', { size: 20, weight: 600, padding: [20, 16, 12] }),
  columns(
    'sign-up-fields',
    [
      [
        bound(compNames.textInput, 'name'),
        bound(compNames.date, 'first'),
        bound(compNames.date, 'last'),
        bound(compNames.radio, 'kind'),
      ],
    ],
    { ground: '#fff', margin: [0, 0, 8], padding: [16, 16, 4] },
  ),
  button(
    'sign-up-send',
    '提交报名',
    [{ type: 'setSystemAction', subType: 'validate' }, tip('报名成功，谢谢')],
    { padding: [8, 16, 16] },
  ),
]

/** A form that administrators complete: its fields store into the object "sign-up". */
export const signUpPage = page(pageIds.signUp, '活动报名', form(), {}, { objectId: objectIds.signUp })

/**
 * The desktop conversion is handed in by the caller, so this export is a function that must be
 * called to get the page.
 */
export const signUpAtDeskPage = (onDesktop: (one: ComponentNode) => ComponentNode) =>
  page(pageIds.signUpAtDesk, '活动报名（桌面）', form().map(onDesktop), {}, { objectId: objectIds.signUp })

/** Its fields may come from any object. */
export const mixedPage = page(pageIds.mixed, '综合登记', [
  words('mixed-title', '综合登记', { size: 20, weight: 600, padding: [20, 16, 12] }),
  button('mixed-send', '提交', [{ type: 'setSystemAction', subType: 'validate' }, tip('登记成功，谢谢')], {
    padding: [8, 16, 16],
  }),
])
