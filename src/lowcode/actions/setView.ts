import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'
import { findCompPath } from '../values/nodes'
import { applyOperator } from '../values/operatorUtils'
import type { EventManage } from './EventManage'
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

/** Of the cards that the event came from, the one that the component stands in: only that one changes. */
function cardAround(manage: EventManage, target: string) {
  let card = manage.extraData.belongInfo
  while (card) {
    const list = manage._findComponentObj(card.uid)
    if (list && findCompPath([list], target).length) return card
    card = card.fatherBelongInfo
  }
  return undefined
}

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
  const card = cardAround(manage, target)
  if (value === 'changeIcon') node.compAttr.value = icon
  else if (card) {
    const { uid, index, fatherBelongInfo } = card
    const nested = fatherBelongInfo ? `-${fatherBelongInfo.index}` : ''
    rootVm.$emit(`itemCompOperatorChange-${uid}${nested}`, { index, targetUid: target, state: value })
  } else {
    const previous = node.compAttr.operator
    node.compAttr.operator = value
    applyOperator(node.compAttr, previous)
    rootVm.$emit('compOperatorChange', target)
  }
}) satisfies Operation<'setView'>
