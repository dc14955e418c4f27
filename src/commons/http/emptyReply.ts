import { loadCode, loadPart } from '../settings/lostCode'

const standIns = new WeakSet<object>()

/** Whether a record was made up by `emptyReply` because the service has none. */
export const isStandIn = (body: unknown) => standIns.has(body as object)

const hasId = (pattern: string) => /:\w|[/=]$/.test(pattern)
function fits(pattern: string, path: string) {
  const text = pattern.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replace(/:\w+/g, '[^/]+')
  return new RegExp(`^${text}${/[/=]$/.test(pattern) ? '.+' : ''}$`).test(path)
}

const loadEmpties = () => import('virtual:empty-replies')

/** Replaces an empty response by what the path's type promises: an empty list or an empty record. */
export async function emptyReply(url: string, isRead: boolean): Promise<unknown> {
  // After a write the client must not be reloaded: the form would come back as if it had not been sent.
  const { default: empties } = await (isRead ? loadCode : loadPart)(loadEmpties)
  const path = url.replace(/^\//, '')
  const plain = path.split('?')[0]!
  const pattern = [path, plain].find(known => known in empties)
  const empty =
    empties[
      pattern ??
        Object.keys(empties).find(one => hasId(one) && fits(one, one.includes('=') ? path : plain)) ??
        ''
    ]
  const body = structuredClone(empty?.[isRead ? 0 : 1] ?? undefined)
  if (body && !('length' in body || 'items' in body)) standIns.add(body)
  return body
}
