import type { RouteLocationNormalized } from 'vue-router'
import { systemAPI } from '@/api/system'
import { request } from '../http/client'
import { rootVm } from '../rootView'
import { t } from '../texts/i18n'

/** Whether the member's company has replaced its class pages by configured ones. */
export async function getPaasTrainSwitch(): Promise<boolean> {
  const { organization } = rootVm.$store.state.sys.settingData
  try {
    const { body } = await request(systemAPI.company, { params: { id: organization?.id } })
    return Boolean(body.paasTrainSwitch)
  } catch {
    return false
  }
}

/** What a configured page gets to know of the address that it stands for. */
export function getpageVariable({
  meta,
  params,
  query,
}: Pick<RouteLocationNormalized, 'meta' | 'params' | 'query'>) {
  const marked = (mark: string, values: object) =>
    Object.entries(values).map(([name, value]) => [mark + name, value])
  return Object.fromEntries([
    ['titleName', t(meta.title ?? '')],
    ...marked('p', params),
    ...marked('q', query),
  ])
}
