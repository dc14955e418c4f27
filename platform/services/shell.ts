import type { Platform } from '..'
import { clientBase } from '../../src/commons/settings/clientBase'
import { FileReply, redirect } from '../core/exchange'
import { shellScript } from '../shell/bundle'

const cookie = 'demo-shell=on'

/** Plays the phone shell for browsers that asked for it; `/demo/shell` switches it on and off. */
export function demoShell({ get }: Platform) {
  get(`${clientBase}shell.js`, async ({ headers }) => {
    const script = headers.cookie?.includes(cookie)
      ? await shellScript()
      : Buffer.from('/* No phone shell. */')
    return new FileReply(script, 'text/javascript; charset=utf-8', { 'cache-control': 'no-store' })
  })

  get('demo/shell', ({ headers }) => {
    const isOn = headers.cookie?.includes(cookie)
    return redirect(clientBase, {
      'set-cookie': isOn ? 'demo-shell=; Path=/; Max-Age=0' : `${cookie}; Path=/`,
    })
  })

  /** Starts the client as a share link or a notification about an item would: `/demo/launch?by=push&type=1&id=course-03`. */
  get('demo/launch', ({ query }) => {
    const note = encodeURIComponent(
      JSON.stringify({ by: query.by ?? 'link', type: query.type, id: query.id }),
    )
    return redirect(clientBase, { 'set-cookie': `demo-launch=${note}; Path=/` })
  })
}
