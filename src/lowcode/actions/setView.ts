import { command, isCommand } from '../page/commands'
import { viewPlace } from '../page/places'
import { tellParts } from '../page/raised'
import { findCompPath } from '../values/nodes'
import { applyOperator } from '../values/operatorUtils'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'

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
  if (isCommand(value)) return void command(manage.page, target, value, manage.doer)
  const card = cardAround(manage, target)
  if (!card && !manage.takes(viewPlace(target), true)) return
  if (value === 'switchPage') {
    if (manage.doer.by !== 'again' && !manage.mayLead()) return
    const { targetPage } = data?.params ?? {}
    // The page's parameters may ask for the card or the event that it was opened from.
    tellParts(manage.page, `dynamic-page-change-${target}`, {
      ...targetPage,
      openedFrom: { ...manage.extraData, doer: manage.doer },
    })
    return
  }
  const node = manage._findComponentObj(target)
  if (!node) return
  if (value === 'changeIcon') node.compAttr.value = icon
  else if (card) {
    const { uid, index, fatherBelongInfo } = card
    const nested = fatherBelongInfo ? `-${fatherBelongInfo.index}` : ''
    tellParts(manage.page, `itemCompOperatorChange-${uid}${nested}`, {
      index,
      targetUid: target,
      state: value,
    })
  } else {
    const previous = node.compAttr.operator
    node.compAttr.operator = value
    applyOperator(node.compAttr, previous)
    tellParts(manage.page, 'compOperatorChange', { targetUid: target })
  }
}) satisfies Operation<'setView'>
