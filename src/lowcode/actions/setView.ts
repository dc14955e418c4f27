import { command, isCommand, refreshes } from '../page/commands'
import { iconPlace, viewPlace } from '../page/places'
import { tellParts } from '../page/raised'
import { findCompPath } from '../values/nodes'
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
  const { again, isSilent } = manage.doer
  // Once more, a page leaves ticks as they are, and loads its lists when what it has written shows.
  if (isCommand(value)) {
    if (again && refreshes(value)) again.lists.add(target)
    else if (!isSilent) command(manage.page, target, value, manage.doer)
    return
  }
  if (value === 'switchPage') {
    if (!again && !manage.mayLead()) return
    const { targetPage } = data?.params ?? {}
    // The page's parameters may ask for the card or the event that it was opened from.
    tellParts(manage.page, `dynamic-page-change-${target}`, {
      ...targetPage,
      openedFrom: { ...manage.extraData, doer: manage.doer },
    })
    return
  }
  const card = cardAround(manage, target)
  if (value === 'changeIcon') manage.write(iconPlace(target), icon)
  else if (card) {
    const { uid, index, fatherBelongInfo } = card
    const nested = fatherBelongInfo ? `-${fatherBelongInfo.index}` : ''
    tellParts(manage.page, `itemCompOperatorChange-${uid}${nested}`, {
      index,
      targetUid: target,
      state: value,
    })
  } else manage.write(viewPlace(target), value)
}) satisfies Operation<'setView'>
