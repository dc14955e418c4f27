import type { RouteLocationNormalized } from 'vue-router'
import { systemAPI } from '@/api/system'
import { request } from '../http/client'
import { rootVm } from '../rootView'
import { t } from '../texts/i18n'
import { sideAnswer } from '../utils/calls'

/** As each company last said. */
const isReplaced: Record<string, boolean> = {}

/** Whether the member's company has replaced its class pages by configured ones. */
export async function getPaasTrainSwitch(): Promise<boolean> {
  const { id = '' } = rootVm.$store.state.sys.settingData.organization ?? {}
  await sideAnswer(
    request(systemAPI.company, { params: { id } }),
    ({ body }) => (isReplaced[id] = Boolean(body.paasTrainSwitch)),
  )
  return isReplaced[id] ?? false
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
