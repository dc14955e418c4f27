import { loadCode, loadPart } from '../settings/lostCode'

const standIns = new WeakSet<object>()

/** There is no such record: what pages were given for it only spares them the question. */
export const isStandIn = (body: unknown) => standIns.has(body as object)

const hasId = (pattern: string) => /:\w|[/=]$/.test(pattern)
function fits(pattern: string, path: string) {
  const text = pattern.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replace(/:\w+/g, '[^/]+')
  return new RegExp(`^${text}${/[/=]$/.test(pattern) ? '.+' : ''}$`).test(path)
}

const loadEmpties = () => import('virtual:empty-replies')

/** What the type of a reply promises, where the service sent nothing at all: an empty list or an empty record. */
export async function emptyReply(url: string, isRead: boolean): Promise<unknown> {
  // A save has succeeded by now: a client that starts anew would show its form as if it had not been sent.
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
