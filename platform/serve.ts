/*
 * Serves the built client and a platform over one local HTTP server. A request goes to the
 * platform first; what it leaves is looked up as a client file, and without one the answer is 404.
 * Connections are collected as they open so that close can end them. The caller gets the
 * platform's members together with the address and close.
 */
import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { extname, join, normalize } from 'node:path'
import { gzipSync } from 'node:zlib'
import { clientBase } from '../src/commons/settings/clientBase'
import { createPlatform } from './index'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
}

/** A file of the built client; its start page for the bare address. */
async function clientFile(folder: string, url: string) {
  const path = url.split('?')[0]!
  if (!path.startsWith(clientBase)) return undefined
  const file = normalize(join(folder, path.slice(clientBase.length) || 'index.html'))
  if (!file.startsWith(folder)) return undefined
  // A missing file or a folder fails to read and ends as a 404.
  const bytes = await readFile(file).catch(() => undefined)
  return (
    bytes && {
      bytes,
      type: types[extname(file)] ?? 'application/octet-stream',
      // Their names change with what they hold.
      keep: path.includes('/assets/') ? 'max-age=31536000, immutable' : 'no-cache',
    }
  )
}

/**
 * The caret belongs to text alone; svg and wasm match anywhere, as in image/svg+xml. WebP is left
 * out, being compressed already.
 */
const isText = (type: string) => /^text|svg|wasm/.test(type)

type ServeOptions = Parameters<typeof createPlatform>[0] & { isCompressed?: boolean }

/** The built client and a platform of its own, on a free port. */
export async function servePlatform(
  clientFolder: string,
  { isCompressed = false, ...options }: ServeOptions = {},
) {
  const platform = createPlatform(options)
  const server = createServer(async (request, response) => {
    if (await platform.handle(request, response)) return
    const file = await clientFile(clientFolder, request.url!)
    if (!file) return response.writeHead(404).end()
    const packs = isCompressed && isText(file.type)
    response.writeHead(200, {
      'content-type': file.type,
      'cache-control': file.keep,
      ...(packs && { 'content-encoding': 'gzip' }),
    })
    response.end(packs ? gzipSync(file.bytes) : file.bytes)
  })
  const connections = new Set<Socket>()
  server.on('connection', connection => {
    connections.add(connection)
    connection.on('close', () => connections.delete(connection))
  })
  platform.attachSockets(server)
  // Port 0 lets the system choose, so the number is known only once the server listens.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as AddressInfo
  const close = () => {
    // The server's own method leaves web sockets open.
    for (const connection of connections) connection.destroy()
    // Calls back only when every connection has ended, hence the destroying first.
    return new Promise(resolve => server.close(resolve))
  }
  return { ...platform, origin: `http://127.0.0.1:${port}`, close }
}
