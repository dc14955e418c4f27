import { failureText } from '@/commons/feedback/failure'
import { tokenHeader } from '@/commons/http/client'
import { isLostCode } from '@/commons/settings/lostCode'
import { captioned, t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'

/** The server's status for a file; `undefined` if there is no response. */
async function statusAt(address: string): Promise<number | undefined> {
  const asking = new AbortController()
  try {
    const headers = { range: 'bytes=0-0', ...tokenHeader(address) }
    const { status } = await fetch(address, { headers, signal: asking.signal, cache: 'no-store' })
    return status
  } catch {
    return undefined
  } finally {
    asking.abort()
  }
}

/**
 * The error message for a file that cannot be shown. Viewers usually don't know the reason, so the server is asked. If it
 * has the file, the file is damaged.
 */
export async function whyNotShown(failure: unknown, address?: string): Promise<string> {
  if (!rootVm.isConnectNetwork) return t('lkh.client.status.notWifi')
  const known = failureText(failure)
  if (known) return known
  const isLost = isLostCode(failure) || (failure as { status?: number } | undefined)?.status === 0
  if (isLost) return t('lkh.client.status.loadError')
  const told = Number((failure as { status?: number } | undefined)?.status) || undefined
  const status = told ?? (address ? await statusAt(address) : undefined)
  if (status === 404 || status === 410) return t('lkh.213493841079177216')
  if (status === 401 || status === 403) return t('lkh.client.viewer.refused')
  if (status && status < 300) return t('lkh.client.viewer.damaged')
  return status ? captioned('lkh.213540644998746112', status) : t('lkh.client.status.loadError')
}
