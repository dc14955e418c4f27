/*
 * Lets a browser run the client with or without the phone shell, and offers pages for what a phone
 * or another system would do. The choice is kept in a cookie, so it holds for one browser and not
 * for the platform. The launch request works in the same way: it leaves a note in a cookie and
 * sends the browser to the client. The album keeps its list in memory, in the order of arrival.
 */
import type { Platform } from '../types'
import { clientBase } from '../../src/commons/settings/clientBase'
import { FileReply, redirect } from '../core/exchange'
import { demoPage } from '../core/page'
import { companyId } from '../data/organizations'
import { shellScript } from '../shell/bundle'

const cookie = 'demo-shell=on'

/**
 * Each path is a route of the client and is put behind the `#` of its base address.
 */
const otherSystemsOpen = [
  ['A shared course', '/study/course/preview/course-01/5'],
  ['A course of the resource platform', `/study/resources/course/course-16/${companyId}`],
  ['A course of the resource platform, for computers only', `/study/resources/course/course-60/${companyId}`],
  ['A subject of the resource platform', '/study/resources/subject/subject-05'],
  ['A subject of the resource platform, for computers only', '/study/resources/subject/subject-23'],
  ['Before publication: all courses', '/preview/course/list'],
  ['Before publication: all subjects', '/preview/subject/list'],
  ['Before publication: a course', '/preview/course/detail/course-01'],
  ['Before publication: a subject', '/preview/subject/detail/subject-01'],
  ['Before publication: the news', `/preview/news/${companyId}?title=News`],
]

/** Plays the phone shell for browsers that asked for it; `/demo/shell` switches it on and off. */
export function demoShell({ get, post, data: { files } }: Platform) {
  get(`${clientBase}shell.js`, async ({ headers }) => {
    // Without the cookie the answer is still a valid script, one that does nothing, so the page
    // can load this address in either case.
    const script = headers.cookie?.includes(cookie)
      ? await shellScript()
      : Buffer.from('/* No phone shell. */')
    // One address has two possible contents, so a cached copy would outlast the switch.
    return new FileReply(script, 'text/javascript; charset=utf-8', { 'cache-control': 'no-store' })
  })

  get('demo/shell', ({ headers }) => {
    const isOn = headers.cookie?.includes(cookie)
    // A `Max-Age` of 0 makes the browser delete the cookie at once.
    return redirect(clientBase, {
      'set-cookie': isOn ? 'demo-shell=; Path=/; Max-Age=0' : `${cookie}; Path=/`,
    })
  })

  /** The pictures that the phone saved, the last one first. */
  const album: string[] = []
  get('demo/album', () =>
    demoPage(
      'Album',
      album.map(path => `<article><img src="/${path}" style="max-width:100%"></article>`).join('') ||
        '<p>No pictures yet.</p>',
    ),
  )
  post('demo/album', ({ files: [picture] }) => {
    // Only the first file sent is taken, and a request without one leaves the album as it is.
    // `files` is the platform's store here, not the files of the request.
    if (picture) album.unshift(files.pathOf(files.table.insert({ ...picture, createTime: Date.now() })))
    return {}
  })

  /**
   * Starts the client as a share link or a notification about an item would: `/demo/launch?by=push&type=1&id=course-03`.
   * Without an item it names the pages that only other systems open.
   */
  get('demo/launch', ({ query }) => {
    if (!query.id) {
      const links = otherSystemsOpen.map(
        ([name, path]) => `<article><a href="${clientBase}#${path}">${name}</a></article>`,
      )
      return demoPage('Opened by other systems', links.join(''))
    }
    // JSON contains quotes and commas, which do not belong in a cookie's value, hence the
    // encoding. A missing `type` simply drops out of the JSON.
    const note = encodeURIComponent(
      JSON.stringify({ by: query.by ?? 'link', type: query.type, id: query.id }),
    )
    return redirect(clientBase, { 'set-cookie': `demo-launch=${note}; Path=/` })
  })
}
