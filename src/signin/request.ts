import { climbs } from '@/commons/addresses/pathParts'
import { cleanReply } from '@/commons/http/cleanReply'
import type { Failure } from './failures'

const root = '/api/v1/'

/** Rejects with the server's error body, or with word of a lost network. */
export async function send<T>(path: string, post?: { body?: FormData }): Promise<T> {
  if (climbs(path)) throw {} satisfies Failure
  let response: Response
  try {
    response = await fetch(root + path, { cache: 'no-store', ...(post && { method: 'POST', ...post }) })
  } catch {
    throw { isOffline: true } satisfies Failure
  }
  const reply = cleanReply(await response.json().catch(() => ({})))
  if (response.status !== 200) throw reply as Failure
  return reply as T
}

/** What a page says about the browser it runs in. */
export const aboutBrowser = () =>
  `&system=${encodeURIComponent(navigator.platform)}&terminal=${encodeURIComponent(navigator.vendor)}`
