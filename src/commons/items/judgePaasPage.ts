import type { RouteLocationNormalized } from 'vue-router'
import { systemAPI } from '@/api/system'
import { read } from '../http/client'
import { lastKnown } from '../keeping/lastKnown'
import { rootVm } from '../rootView'
import { t } from '../texts/i18n'

/** Whether the company has replaced the built-in class pages by configured ones. `corrected`: see `lastKnown`. */
export async function getPaasTrainSwitch(corrected: (isReplaced: boolean) => unknown): Promise<boolean> {
  const { id = '' } = rootVm.$store.state.sys.settingData.organization ?? {}
  const asked = read(systemAPI.company, { id }).then(({ paasTrainSwitch }) => Boolean(paasTrainSwitch))
  return lastKnown(`class-pages/${id}`, asked, () => false, corrected)
}

/** The variables that a configured page gets from the address of the page that it replaces. */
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
