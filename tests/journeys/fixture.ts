import { fileURLToPath } from 'node:url'
import { devices, expect, test as base, type BrowserContext, type Locator, type Page } from '@playwright/test'
import { demoPassword } from '../../platform/data/members'
import { servePlatform } from '../../platform/serve'
import { lineOf } from './support/line'
import { typedReplies } from './support/replies'
import { hearToasts } from './support/toasts'

export type Served = Awaited<ReturnType<typeof servePlatform>>

const clientFolder = process.env.CLIENT_DIST ?? fileURLToPath(new URL('../../dist', import.meta.url))

/** What the types say of the platform's replies. */
const replies = typedReplies()

export interface Phone {
  page: Page
  context: BrowserContext
  /** Signs a demo account in without typing. */
  signIn: (account?: string) => Promise<void>
  /** Puts the demo's phone shell around the client; `window.demoShell` then tells what was asked of it. */
  inShell: () => Promise<void>
  /** Starts the client on a page, by its route path. */
  open: (path: string) => Promise<void>
  /** Loses requests and answers, or has them wait. */
  line: ReturnType<typeof lineOf>
}

interface Fixtures extends Omit<Phone, 'page' | 'context'> {
  /** The platform of this test alone, with fresh data. Its clock may run ahead: `platform.data.clockAhead`. */
  platform: Served
  /** Whether the platform sends the fields in `Ours`: `test.use({ extras: true })` where a journey is about them. */
  extras: boolean
  /** Somebody else at the same platform, signed in on a phone of their own. */
  colleague: (account: string) => Promise<Phone>
}

function phoneOf(page: Page, { data, origin }: Served): Phone {
  const context = page.context()
  return {
    page,
    context,
    async signIn(account = 'linxiao') {
      const member = data.members.where({ name: account })[0]!
      const value = encodeURIComponent(`Bearer__${data.sessions.open(member)}`)
      await context.addCookies([{ name: 'authorization', value, url: origin }])
    },
    inShell: () => context.addCookies([{ name: 'demo-shell', value: 'on', url: origin }]),
    async open(path) {
      // Addresses that differ behind the "#" alone would not load the client anew.
      if (page.url() !== 'about:blank') await page.goto('about:blank')
      await page.goto(`/app/wechat/#${path}`)
    },
    line: lineOf(context),
  }
}

async function prepare(context: BrowserContext) {
  await hearToasts(context)
  // Requests that are under way while a context's last route ends would never be answered: this one stays.
  await context.route('**/nowhere', route => route.abort())
}

const { viewport: _, ...phone } = devices['Pixel 7']

export const test = base.extend<Fixtures & { phone: Phone }>({
  ...phone,
  viewport: { width: 390, height: 844 },
  locale: 'zh-CN',
  extras: [false, { option: true }],
  platform: async ({ extras }, use, test) => {
    const leftOut: string[] = []
    const onLeftOut = (field: string) => void leftOut.push(field)
    const platform = await servePlatform(clientFolder, { replies, extras, onLeftOut })
    await use(platform)
    await platform.close()
    if (test.status !== test.expectedStatus && leftOut.length)
      console.log(`"${test.title}" failed. The platform had left out:\n  ${leftOut.join('\n  ')}`)
  },
  baseURL: async ({ platform }, use) => use(platform.origin),
  context: async ({ context }, use) => {
    await prepare(context)
    await use(context)
    // What is still on its way then fails nobody's journey.
    await context.unrouteAll({ behavior: 'ignoreErrors' })
  },
  phone: async ({ page, platform }, use) => use(phoneOf(page, platform)),
  signIn: async ({ phone }, use) => use(phone.signIn),
  inShell: async ({ phone }, use) => use(phone.inShell),
  open: async ({ phone }, use) => use(phone.open),
  line: async ({ phone }, use) => use(phone.line),
  colleague: async ({ browser, platform }, use) => {
    const contexts: BrowserContext[] = []
    await use(async account => {
      const context = await browser.newContext()
      contexts.push(context)
      await prepare(context)
      const theirs = phoneOf(await context.newPage(), platform)
      await theirs.signIn(account)
      return theirs
    })
    for (const context of contexts) await context.close()
  },
})

export { expect }
export { stopClock } from './support/clock'
export { playByClock } from './support/media'
export { expectToast } from './support/toasts'

/** The picture is there and can be seen. Another one may take its place while it loads. */
export const expectPicture = (picture: Locator) =>
  expect(async () => {
    const width = await picture.evaluate((image: HTMLImageElement) => image.naturalWidth)
    expect(width).toBeGreaterThan(0)
  }).toPass({ timeout: 60_000 })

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

/** Taps a button once the sign-in has run out. Another request of the page may be the first to hear of it. */
export async function tapTooLate(button: Locator) {
  const page = button.page()
  await expect(async () => {
    if (!page.url().includes('login')) await button.click({ timeout: 1000 })
    await expect(page).toHaveURL(/login/, { timeout: 5000 })
  }).toPass()
}

/** The code in the last message that the platform sent. */
export const lastCode = ({ data }: Served) => data.outbox.all().at(-1)!.text.match(/\d{6}/)![0]

/** Follows the captchas of a page. The answer types the text of the one that is shown. */
export function watchCaptcha(page: Page, { data }: Served) {
  let key = ''
  page.on('request', request => {
    const { searchParams } = new URL(request.url())
    key = searchParams.get('captchaKey') ?? searchParams.get('rid') ?? key
  })
  return async () => {
    await expect.poll(() => data.captchas.peek(key)).toBeTruthy()
    await page.getByPlaceholder('请输入图中字符').fill(data.captchas.peek(key)!)
  }
}
