import type { Page } from '@playwright/test'
import { page as pageOf, pageVariable } from '../../../platform/data/lowcode/build'
import type { ActionEntry } from '../../../src/lowcode/records/actions'
import type { ComponentNode } from '../../../src/lowcode/records/nodes'
import type { PageConfig } from '../../../src/lowcode/records/pages'
import { expect, test as base } from '../fixture'
import { openPage, pullDown, serve, words } from './runs'

/** An application as a company has it: one page, with all that lies around it. */
export interface Application {
  nodes: ComponentNode[]
  /** What the page does as it opens, and each time it is seen. */
  created?: object[]
  pageVisible?: object[]
  variables?: string[]
  caches?: string[]
  /** Without it a pull begins the page again. */
  pullRefresh?: object
  /** Other pages that it leads to, or shows. */
  more?: ReturnType<typeof pageOf>[]
}

/** What a page does when something happens to it. */
export const pageEvents = (actions: Record<string, object[]>): Pick<PageConfig, 'pageEvents'> => ({
  pageEvents: Object.entries(actions)
    .filter(([, { length }]) => length > 0)
    .map(([eventType, actions]) => ({ eventType, actions: actions as ActionEntry[] })),
})

type Service = Awaited<ReturnType<typeof serve>>
type Install = (application: Application, answer: Parameters<typeof serve>[1]) => Promise<Service>

export const test = base.extend<{ install: Install }>({
  /** Sets up an application at `/paasrend/app`, with a service that answers by name, and signs a member in. */
  install: async ({ page, signIn, platform }, use) =>
    use(async (application, answer) => {
      const { nodes, created = [], pageVisible = [], variables = [], caches = [], more = [] } = application
      const { pullRefresh = { openAutoRefresh: true } } = application
      const help = pageOf('help', '说明', [words('tip', '先填再交')])
      const app = pageOf(
        'app',
        '应用',
        [words('help', '看说明', openPage('help')), ...nodes],
        {
          variableConfig: variables.map(id => pageVariable(id, '')),
          cacheList: caches.map(id => ({ id, name: id, type: 'Storage' as const })),
          pullRefresh,
        },
        pageEvents({ created, pageVisible }),
      )
      for (const one of [help, app, ...more]) platform.data.pages.insert(one)
      await signIn()
      return serve(page, answer)
    }),
})

export const field = (page: Page, name: string) => page.getByRole('textbox', { name })
export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/** What the page has asked for is there, and what it has asked for then: later round trips have ended. */
export const calm = (page: Page) =>
  page.evaluate(async () => {
    for (let turn = 0; turn < 5; turn++) await (await fetch(`${location.pathname}?${turn}`)).text()
  })

/** Reads the help that an application leads to, and comes back. */
export async function lookAtHelp(page: Page) {
  await page.getByText('看说明').click()
  await expect(page.getByText('先填再交')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('看说明')).toBeVisible()
  await calm(page)
}
export async function pull(page: Page) {
  await pullDown(page)
  await expect(page.locator('.van-pull-refresh__head > *')).toHaveCount(0)
  await calm(page)
}
