import type { Server as HttpServer } from 'node:http'
import type { Path } from '../src/api/service'
import type { Exchange, FileReply } from './core/exchange'
import type { createData } from './data'

/** Everything the demo company holds. */
export type PlatformData = ReturnType<typeof createData>

/** An answer of the type that its path promises. */
export type Told<Reply> = (
  exchange: Exchange,
) => NoInfer<Reply> | Promise<NoInfer<Reply> | FileReply> | FileReply
/** Where success alone is told, nothing of the answer goes out. */
type Anything = (exchange: Exchange) => unknown
interface Read {
  (path: Path<void>, answer: Anything): void
  <Reply = any>(path: Path<Reply>, answer: Told<Reply>): void
}
interface Write {
  (path: Path<any, void>, answer: Anything): void
  <Reply = any>(path: Path<any, Reply>, answer: Told<Reply>): void
}

/** What a service registers itself on. */
export interface Platform {
  get: Read
  post: Write
  put: Write
  remove: Write
  data: PlatformData
  /** The platform's clock, which tests may let run ahead. */
  now(): number
  /** Called when the platform gets a server that sockets can stand on. */
  onServer(attach: (server: HttpServer) => void): void
}
