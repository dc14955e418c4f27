import { onePer } from '@/commons/utils/onePer'
import { command, isCommand, listsToRefresh, refreshes } from '../page/commands'
import type { PageInterface } from '../page/pageInterface'
import { iconPlace, viewPlace } from '../page/places'
import { tellCard, tellParts } from '../page/raised'
import { findCompPath } from '../values/nodes'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'

/** If the event came from a card that also holds the target, only this card changes. */
function cardAround(manage: EventManage, target: string) {
  let card = manage.extraData.belongInfo
  while (card) {
    const list = manage._findComponentObj(card.uid)
    if (list && findCompPath([list], target).length) return card
    card = card.fatherBelongInfo
  }
  return undefined
}

/** The lists whose check mode was set since the client was loaded. */
const switchedOn = onePer((_: PageInterface) => new Set<string>())

/** Sends a command to a component, such as "refresh", or changes its state, such as hidden or disabled. */
export default ((manage, { target, value, icon, data }) => {
  const { again, isSilent, isSeenAgain } = manage.doer
  // When the page opens again, lists reload only after the new values are written. "created" leaves their ticks.
  if (isCommand(value)) {
    // A list forgets its check mode with a reload.
    const isMode = value.startsWith('switchTo')
    const known = switchedOn(manage.page)
    // A choice on another page, such as a store, can change what the list shows.
    const isFree = refreshes(value) && listsToRefresh(manage.page).includes(target)
    const wish = refreshes(value) && (again ? isSilent : isSeenAgain) ? value.replace('All', '') : value
    if (again && refreshes(value)) again.lists.set(target, wish)
    else if (!isSilent || isFree || (isMode && !known.has(target)))
      command(manage.page, target, wish, manage.doer)
    if (isMode) {
      known.add(target)
      manage.callbacks.onPassing?.()
    }
    return
  }
  if (value === 'switchPage') {
    if (!again && !isSeenAgain && !manage.doer.choice && !manage.mayLead()) return
    const { targetPage } = data?.params ?? {}
    // The parameters of the new page can refer to the card or event that opened it.
    tellParts(manage.page, `dynamic-page-change-${target}`, {
      ...targetPage,
      openedFrom: { ...manage.extraData, doer: manage.doer, answer: manage.answer },
    })
    return
  }
  const card = cardAround(manage, target)
  if (value === 'changeIcon') manage.write(iconPlace(target), icon)
  else if (card) {
    // What a tap has shown there may have been hidden since.
    if (again && !manage.doer.source) return
    const { source, run } = manage.doer
    const change = { targetUid: target, state: value, isOfTap: manage.eventType === 'click', source, run }
    tellCard(manage.page, 'itemCompOperatorChange', card, change)
  } else manage.write(viewPlace(target), value)
}) satisfies Operation<'setView'>
