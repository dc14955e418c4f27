/*
 * Serves each entry of one table as a JavaScript file under demo/live/, so the name "chat" becomes
 * demo/live/chat.js.
 */
import type { Platform } from '../../types'
import { bundleOf } from '../../core/bundle'
import { FileReply } from '../../core/exchange'

/**
 * Entries are functions, so bundleOf runs on a request and not on loading. Paths resolve against
 * this module, not the working directory.
 */
const scripts = {
  chat: () => bundleOf(new URL('../../live/scripts/chat.ts', import.meta.url)),
  board: () => bundleOf(new URL('../../live/scripts/board.ts', import.meta.url)),
  gensee: () => bundleOf(new URL('../../live/scripts/gensee.ts', import.meta.url)),
  vhall: () => bundleOf(new URL('../../live/scripts/vhall.ts', import.meta.url)),
}

/** Stand-ins for the scripts that the vendors of chat, whiteboard and live rooms serve. */
export function vendorScripts({ get }: Platform) {
  for (const [name, script] of Object.entries(scripts))
    get(`demo/live/${name}.js`, async () => new FileReply(await script(), 'text/javascript; charset=utf-8'))
}
