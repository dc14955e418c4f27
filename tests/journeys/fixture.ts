import { fileURLToPath } from 'node:url'
import { devices, expect, test as base, type Locator, type Page } from '@playwright/test'
import { demoPassword } from '../../platform/data/members'
import { servePlatform } from '../../platform/serve'

type Served = Awaited<ReturnType<typeof servePlatform>>

const clientFolder = process.env.CLIENT_DIST ?? fileURLToPath(new URL('../../dist', import.meta.url))

interface Fixtures {
  /** The platform of this test alone, with fresh data. */
  platform: Served
  /** Signs a demo account in without typing. */
  signIn: (account?: string) => Promise<void>
  /** Puts the demo's phone shell around the client; `window.demoShell` then tells what was asked of it. */
  inShell: () => Promise<void>
  /** Starts the client on a page, by its route path. */
  open: (path: string) => Promise<void>
}

const { viewport: _, ...phone } = devices['Pixel 7']

export const test = base.extend<Fixtures>({
  ...phone,
  viewport: { width: 390, height: 844 },
  locale: 'zh-CN',
  // eslint-disable-next-line no-empty-pattern
  platform: async ({}, use) => {
    const platform = await servePlatform(clientFolder)
    await use(platform)
    await platform.close()
  },
  baseURL: async ({ platform }, use) => use(platform.origin),
  signIn: async ({ context, platform }, use) =>
    use(async (account = 'linxiao') => {
      const member = platform.data.members.where({ name: account })[0]!
      const value = encodeURIComponent(`Bearer__${platform.data.sessions.open(member)}`)
      await context.addCookies([{ name: 'authorization', value, url: platform.origin }])
    }),
  inShell: async ({ context, platform }, use) =>
    use(() => context.addCookies([{ name: 'demo-shell', value: 'on', url: platform.origin }])),
  open: async ({ page }, use) =>
    use(async path => {
      // Addresses that differ behind the "#" alone would not load the client anew.
      await page.goto('about:blank')
      await page.goto(`/app/wechat/#${path}`)
    }),
})

export { expect }

/** The picture is there and can be seen. */
export const expectPicture = (picture: Locator) =>
  expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)

/** The words of the short message at the bottom of the screen. */
export const toastOf = (page: Page) => page.locator('.van-toast:visible')

export async function typeAccount(page: Page, account = 'linxiao', password = demoPassword) {
  await page.getByPlaceholder('请输入账号').fill(account)
  await page.getByPlaceholder('请输入密码').fill(password)
}

/** Signs in through the form, as a person does. */
export async function signInByHand(page: Page, account?: string, password?: string) {
  await typeAccount(page, account, password)
  await page.getByRole('checkbox').check()
  await page.getByRole('button', { name: '登录', exact: true }).click()
}

/** The code in the last message that the platform sent. */
export const lastCode = ({ data }: Served) => data.outbox.all().at(-1)!.text.match(/\d{6}/)![0]

/** Follows the captchas of a page. The answer types the text of the one that is shown. */
export function watchCaptcha(page: Page, { data }: Served) {
  let key = ''
  page.on('request', request => {
    key = new URL(request.url()).searchParams.get('captchaKey') ?? key
  })
  return async () => {
    await expect.poll(() => data.captchas.peek(key)).toBeTruthy()
    await page.getByPlaceholder('请输入图中字符').fill(data.captchas.peek(key)!)
  }
}
