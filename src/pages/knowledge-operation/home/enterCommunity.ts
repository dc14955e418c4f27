import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { lastKnown } from '@/commons/keeping/lastKnown'
import { rootVm } from '@/commons/rootView'
import { within } from '@/commons/utils/calls'
import { shareAcountsHotApi } from '@/store/knowledgeOperation/requests'

const closed = { name: 'not-permission' }

/** One that the company never set, or that cannot be read, closes nothing. */
const openRule = { isOpen: true }
/** Milliseconds. */
const longestWait = 5000
async function readRule(): Promise<{ isOpen: boolean; hasCircles?: boolean }> {
  const rule = await shareAcountsHotApi()
  if (!rule) return openRule
  return {
    isOpen: Boolean(parseInt(String(rule.knowledgeOpenStatus), 10)),
    hasCircles: Number(rule.knowledgeCircleShowSwitch) === 1,
  }
}

/** Asks whether the community is open, and whether it has circles. `corrected`: see `lastKnown`. */
export async function askForCommunity(corrected: (isOpen: boolean) => unknown = () => undefined) {
  const use = ({ isOpen, hasCircles }: Awaited<ReturnType<typeof readRule>>) => {
    if (hasCircles !== undefined) rootVm.$store.commit('knowledgeOperation/setCommunityIsOpen', hasCircles)
    return isOpen
  }
  const asked = readRule()
  const rule = lastKnown(
    `community/${rootVm.global.currentUser?.rootOrganization.id}`,
    asked,
    // Who has never been here sees a closed one only where its answer takes very long.
    async () => (await within(asked, longestWait).catch(() => undefined)) ?? openRule,
    now => corrected(use(now)),
  )
  return use(await rule)
}

/** The company may close the community: then its page says so, also where it hears of that late. */
export async function enterCommunity(to: RouteLocationNormalized): Promise<RouteLocationRaw | true> {
  const { $router } = rootVm
  const isOpen = await askForCommunity(isOpenNow => {
    const { name } = $router.currentRoute.value
    if (name === (isOpenNow ? closed.name : to.name)) void $router.replace(isOpenNow ? to.fullPath : closed)
  })
  return isOpen || closed
}
