import { setTimeout as pause } from 'node:timers/promises'
import { chromium, devices, type Browser, type Locator, type Page } from '@playwright/test'
import { servePlatform } from '../platform/serve'
import { findChromium } from './chromium.mjs'

interface Case {
  name: string
  isMember: boolean
  path: string
  /** What the person waits for. */
  shows: (page: Page) => ReturnType<Page['locator']>
  /** The wait begins with a tap on this, once the page before has come to rest. */
  tap?: string
}

const courseId = 'course-01'
const courseName = '进入车间前的安全必修课'
const sections = (page: Page) => page.getByRole('button', { name: '六类常见风险' })

const cases: Case[] = [
  {
    name: 'the sign-in form',
    isMember: false,
    path: '/login',
    shows: page => page.locator('form:not(.waiting) input'),
  },
  {
    name: 'the first blocks of a member’s home',
    isMember: true,
    path: '/home',
    shows: page => page.locator('.carousel').first(),
  },
  {
    name: 'the sections of a course opened by its address',
    isMember: true,
    path: `/study/course/detail/${courseId}`,
    shows: sections,
  },
  {
    name: 'the sections of a course tapped on the home',
    isMember: true,
    path: '/home',
    shows: sections,
    tap: courseName,
  },
]

const { defaultBrowserType: _, ...phone } = devices['Pixel 7']

/** `waitFor` looks twice a second once it has waited a while, which would count as waiting for the server. */
async function untilVisible(locator: Locator) {
  const end = Date.now() + 60_000
  while (!(await locator.isVisible())) {
    if (Date.now() > end) throw new Error(`${locator} does not show`)
    await pause(10)
  }
}

/** Milliseconds until the page shows, and kilobytes until it rests, with an empty cache. */
async function visit(browser: Browser, { isMember, path, shows, tap }: Case, latency: number) {
  const platform = await servePlatform('dist', { isCompressed: true })
  const context = await browser.newContext({
    ...phone,
    viewport: { width: 390, height: 844 },
    locale: 'zh-CN',
  })
  try {
    if (isMember) {
      const member = platform.data.members.where({ name: 'linxiao' })[0]!
      // Who has been in the course before registers a new visit.
      const study = { memberId: member.id, courseId }
      platform.data.study.registrations.once(study, { ...study, time: 0 })
      const session = platform.data.sessions.open(member)
      const value = encodeURIComponent(`Bearer__${session}`)
      await context.addCookies([{ name: 'authorization', value, url: platform.origin }])
    }
    const page = await context.newPage()
    const network = await context.newCDPSession(page)
    let bytes = 0
    network.on('Network.loadingFinished', ({ encodedDataLength }) => void (bytes += encodedDataLength))
    await network.send('Network.enable')
    await network.send('Network.emulateNetworkConditions', {
      offline: false,
      latency,
      downloadThroughput: -1,
      uploadThroughput: -1,
    })
    let start = Date.now()
    await page.goto(`${platform.origin}/app/wechat/#${path}`, { waitUntil: 'commit' })
    if (tap) {
      const item = page.getByText(tap).first()
      await item.waitFor()
      await page.waitForLoadState('networkidle')
      bytes = 0
      start = Date.now()
      await item.click()
    }
    await untilVisible(shows(page).first())
    const waited = Date.now() - start
    await page.waitForLoadState('networkidle')
    return { waited, kilobytes: bytes / 1000 }
  } finally {
    await context.close()
    await platform.close()
  }
}

const median = (values: number[]) => values.sort((one, other) => one - other)[Math.floor(values.length / 2)]!
const delays = [200, 1000] as const

/**
 * How many exchanges with the server a person waits for one after the other: by how much the wait grows with the delay
 * of the network. That holds on a busy machine too.
 */
async function measure(browser: Browser, page: Case) {
  const rounds = []
  for (let round = 0; round < 3; round++)
    rounds.push({ near: await visit(browser, page, delays[0]), far: await visit(browser, page, delays[1]) })
  const near = median(rounds.map(round => round.near.waited))
  const far = median(rounds.map(round => round.far.waited))
  return {
    'until this shows': page.name,
    'exchanges in a row': Number(((far - near) / (delays[1] - delays[0])).toFixed(1)),
    'kB transferred': Math.round(median(rounds.map(({ near }) => near.kilobytes))),
  }
}

export async function benchmark() {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const rows = []
  for (const page of cases) rows.push(await measure(browser, page))
  console.table(rows)
  await browser.close()
}
