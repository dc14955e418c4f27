import { setTimeout as pause } from 'node:timers/promises'
import {
  chromium,
  devices,
  type Browser,
  type BrowserContext,
  type Locator,
  type Page,
} from '@playwright/test'
import { servePlatform } from '../platform/serve'
import { findChromium } from './chromium.mjs'

type Platform = Awaited<ReturnType<typeof servePlatform>>

interface Case {
  name: string
  isMember: boolean
  path: string
  /** What the person waits for. */
  shows: (page: Page) => ReturnType<Page['locator']>
  /** The wait begins with a tap on this, once the page before has come to rest. */
  tap?: string
  /** The member was here before, on this device. */
  isReturn?: boolean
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
const returns = cases
  .filter(({ isMember, tap }) => isMember && !tap)
  .map(page => ({ ...page, name: `${page.name}, on the next visit`, isReturn: true }))

const { defaultBrowserType: _, ...phone } = devices['Pixel 7']

/** `waitFor` looks twice a second once it has waited a while, which would count as waiting for the server. */
async function untilVisible(locator: Locator) {
  const end = Date.now() + 60_000
  while (!(await locator.isVisible())) {
    if (Date.now() > end) throw new Error(`${locator} does not show`)
    await pause(10)
  }
}

/** A phone with a platform of its own, for as long as it is used. */
async function onPhone<T>(
  browser: Browser,
  isMember: boolean,
  use: (context: BrowserContext, platform: Platform) => Promise<T>,
) {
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
    return await use(context, platform)
  } finally {
    await context.close()
    await platform.close()
  }
}

const delays = [200, 1000] as const

/**
 * Milliseconds until the page shows; on the nearer network also the kilobytes until it rests. Only who was here before has
 * files of it.
 */
const visit = (browser: Browser, { isMember, path, shows, tap, isReturn }: Case, latency: number) =>
  onPhone(browser, isMember, async (context, { origin }) => {
    const address = `${origin}/app/wechat/#${path}`
    if (isReturn) {
      const before = await context.newPage()
      await before.goto(address)
      await untilVisible(shows(before).first())
      await before.waitForLoadState('networkidle')
      await before.close()
    }
    const page = await context.newPage()
    if (tap) {
      await page.goto(address)
      await page.getByText(tap).first().waitFor()
      await page.waitForLoadState('networkidle')
    }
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
    const start = Date.now()
    await (tap ? page.getByText(tap).first().click() : page.goto(address, { waitUntil: 'commit' }))
    await untilVisible(shows(page).first())
    const waited = Date.now() - start
    if (latency === delays[0]) await page.waitForLoadState('networkidle')
    return { waited, kilobytes: bytes / 1000 }
  })

const median = (values: number[]) => values.sort((one, other) => one - other)[Math.floor(values.length / 2)]!

/**
 * How many exchanges with the server a person waits for one after the other: by how much the wait grows with the delay
 * of the network. That holds on a busy machine too.
 */
async function measure(browser: Browser, page: Case) {
  // Side by side, as visits mostly wait for the network.
  const visits = (latency: number) => Promise.all([1, 2, 3].map(() => visit(browser, page, latency)))
  const [near, far] = [await visits(delays[0]), await visits(delays[1])]
  const [short, long] = [near, far].map(visits => median(visits.map(({ waited }) => waited)))
  return {
    'until this shows': page.name,
    'exchanges in a row': Number(((long! - short!) / (delays[1] - delays[0])).toFixed(1)),
    'kB transferred': Math.round(median(near.map(({ kilobytes }) => kilobytes))),
  }
}

/** Milliseconds for which a subject that opens answers no tap. */
const subjectBlock = (browser: Browser, chapters: number, size: number) =>
  onPhone(browser, true, async (context, { data, origin }) => {
    const subject = data.study.subjects.require('subject-02')
    const [section] = subject.chapters[0]!.courseChapterSections
    subject.chapters = Array.from({ length: chapters }, (_, chapter) => ({
      name: `${chapter + 1}`,
      learnSequence: 1,
      courseChapterSections: Array.from({ length: size }, (_, at) => ({
        ...section!,
        id: `section-${chapter}-${at}`,
        name: `${chapter + 1}.${at + 1}`,
      })),
    }))
    const page = await context.newPage()
    await page.goto(`${origin}/app/wechat/#/home/profile`)
    await page.waitForLoadState('networkidle')
    const longest = await page.evaluateHandle(() => {
      const block = { time: 0 }
      new PerformanceObserver(list => {
        for (const { duration } of list.getEntries()) block.time = Math.max(block.time, duration)
      }).observe({ type: 'longtask' })
      return block
    })
    await page.evaluate(id => window.lkhVue.$router.push(`/study/subject/detail/${id}`), subject.id)
    await page.getByText(`${chapters}.${size}`, { exact: true }).waitFor({ state: 'attached' })
    // How far the member is comes after the sections.
    await pause(1000)
    return (await longest.jsonValue()).time
  })

/** What a configured page of 200 parts takes beside the same one by hand, as the client itself measures it. */
const configuredPage = (browser: Browser, kind: 'components' | 'fields') =>
  onPhone(browser, true, async (context, { origin }) => {
    const page = await context.newPage()
    await page.goto(`${origin}/app/wechat/#/paas-twin`)
    await page.getByRole('button', { name: `Measure ${kind}` }).click()
    const cells = page.locator('.result').first().locator('td')
    await cells.first().waitFor({ timeout: 300_000 })
    const [configured, written, times] = (await cells.allInnerTexts()).map(parseFloat)
    return { 'first drawing of 200': kind, 'configured (ms)': configured, 'by hand (ms)': written, times }
  })

export async function benchmark() {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const rows = []
  for (const page of [...cases, ...returns]) rows.push(await measure(browser, page))
  console.table(rows)
  const subjects = []
  for (const [chapters, size] of [
    [5, 4],
    [25, 8],
  ] as const) {
    const blocks = []
    for (let round = 0; round < 3; round++) blocks.push(await subjectBlock(browser, chapters, size))
    subjects.push({
      'sections of a subject': chapters * size,
      'longest block (ms)': Math.round(median(blocks)),
    })
  }
  console.table(subjects)
  console.table([await configuredPage(browser, 'components'), await configuredPage(browser, 'fields')])
  await browser.close()
}
