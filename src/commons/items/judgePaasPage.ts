import type { RouteLocationNormalized } from 'vue-router'
import { systemAPI } from '@/api/system'
import { read } from '../http/client'
import { lastKnown } from '../keeping/lastKnown'
import { rootVm } from '../rootView'
import { t } from '../texts/i18n'

/** Whether the member's company has replaced its class pages by configured ones. `corrected`: see `lastKnown`. */
export async function getPaasTrainSwitch(corrected: (isReplaced: boolean) => unknown): Promise<boolean> {
  const { id = '' } = rootVm.$store.state.sys.settingData.organization ?? {}
  const asked = read(systemAPI.company, { id }).then(({ paasTrainSwitch }) => Boolean(paasTrainSwitch))
  return lastKnown(`class-pages/${id}`, asked, () => false, corrected)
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
