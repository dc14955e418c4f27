/*
 * Puts the local platform into Vite's development server, so that pages and their requests share
 * one origin. On start it reads the replies in a child process, loads the platform through Vite,
 * and hooks it in for requests and sockets. Once the server listens, it prints addresses and demo
 * accounts.
 */
import { execFile } from 'node:child_process'
import { fileURLToPath } from 'node:url'
import { promisify } from 'node:util'
import type { Plugin, ViteDevServer } from 'vite'
import type { Replies } from './core/replies'

/** In a process of its own, beside the start of the platform. */
async function readReplies(): Promise<Replies> {
  const tool = fileURLToPath(new URL('../tools/replies.mjs', import.meta.url))
  // Node ends a child whose output outgrows `maxBuffer`. The default is far smaller than the 100
  // MB allowed here.
  const { stdout } = await promisify(execFile)(process.execPath, [tool], { maxBuffer: 1e8 })
  return JSON.parse(stdout)
}

/** Serves the local platform on the same origin as the client while developing. */
export const localPlatform = (): Plugin => ({
  name: 'local-platform',
  apply: 'serve',
  async configureServer(server) {
    if (process.env.VITEST) return
    // Started without `await`, so the process runs while the platform's modules load.
    const replies = readReplies()
    const { createPlatform } = (await server.ssrLoadModule('/platform/index.ts')) as typeof import('./index')
    const platform = createPlatform({
      replies: await replies,
      onLeftOut: field => console.warn(`The platform leaves out ${field}`),
    })
    // In middleware mode Vite has no HTTP server of its own, and sockets are then left out.
    if (server.httpServer) platform.attachSockets(server.httpServer as never)
    server.middlewares.use((request, response, next) => {
      // A falsy result passes the request on to Vite, and a rejection reaches `next` as its error.
      platform.handle(request, response).then(answered => answered || next(), next)
    })
    // Vite fills `resolvedUrls` only after listening has begun, hence the short wait.
    server.httpServer?.once('listening', () => setTimeout(() => announce(server), 50))
  },
})

async function announce(server: ViteDevServer) {
  const members = (await server.ssrLoadModule('/platform/data/members.ts')) as typeof import('./data/members')
  const address = server.resolvedUrls?.local[0] ?? ''
  const lines = [
    ...members.accounts,
    { name: members.administrator.name, what: 'designs pages: /demo/layouts lists them' },
  ].map(({ name, what }) => `    ${name.padEnd(12)} ${what}`)
  console.log(`\n  The client:       ${address}\n  Sent SMS codes:   ${new URL('/demo/outbox', address)}\n`)
  console.log(`  Accounts, all with the password ${members.demoPassword}:\n${lines.join('\n')}\n`)
}
