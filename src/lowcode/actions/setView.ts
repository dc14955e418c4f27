import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'
import { applyOperator } from '../values/operatorUtils'
import type { Operation } from './operations'

/** Which component function takes a command. */
const commands = {
  refresh: 'resetTable',
  refreshAll: 'resetTable',
  checkAll: 'toggleList',
  cancelCheckAll: 'toggleList',
  refreshTree: 'resetTree',
  refreshAllTree: 'resetTree',
  switchToCheckMode: 'switchCompMode',
  switchToNoCheckMode: 'switchCompMode',
} as const

/** Commands a list, a tree or a nested page, or changes how a component stands. */
export default ((manage, { target, value, icon, data }) => {
  if (value in commands) {
    lkhPaaS()[commands[value as keyof typeof commands]]?.[target]?.(value)
    return
  }
  if (value === 'switchPage') {
    const { targetPage } = data?.params ?? {}
    // The page's parameters may ask for the card or the event that it was opened from.
    rootVm.$emit(`dynamic-page-change-${target}`, { ...targetPage, openedFrom: manage.extraData })
    return
  }
  const node = manage._findComponentObj(target)
  if (!node) return
  const { belongInfo } = manage.extraData
  if (value === 'changeIcon') node.compAttr.value = icon
  else if (belongInfo) {
    // Inside a list only the card changes that the event came from.
    const { uid, index, fatherBelongInfo } = belongInfo
    const nested = fatherBelongInfo ? `-${fatherBelongInfo.index}` : ''
    rootVm.$emit(`itemCompOperatorChange-${uid}${nested}`, { index, targetUid: target, state: value })
  } else {
    const previous = node.compAttr.operator
    node.compAttr.operator = value
    applyOperator(node.compAttr, previous)
  }
}) satisfies Operation<'setView'>
