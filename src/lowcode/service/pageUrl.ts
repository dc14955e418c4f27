import { handParams, knownValues } from '../page/handedParams'
import type { ParamRow } from '../records/params'
import type { MappingContext } from '../values/mapping'
import { addressParam, isInConsole } from './pageAddress'

export interface PageUrl extends Pick<
  MappingContext,
  'VarMap' | 'saasData' | 'systemList' | 'partVariable' | 'eventVariable'
> {
  layoutId: string
  /** The type of the page, 0 to 6. */
  type?: number
  /** One of `jumpWay`. */
  mode: number
  paramsConfig?: ParamRow[]
  /** Extra query parameters. */
  extro?: Record<string, unknown>
  host?: string
}

/** Changes the address, so that the browser loads the page again. */
export const anyNumber = () => Math.floor(Math.random() * 100)

/** The address of a configured page. Its parameters are not in the address: `handParams` stores them. */
export function getUrl({
  layoutId,
  type,
  mode,
  paramsConfig,
  extro,
  host = location.origin,
  ...context
}: PageUrl) {
  const isPageType = /^[0-6]$/.test(String(type))
  if (!layoutId || !mode || !isPageType) throw new Error('getUrl参数缺失！')
  handParams(layoutId, knownValues(paramsConfig, context))

  const query = { ...extro, jumpType: mode, ...(!extro?.screen && { screen: 'desktop' }) }
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `&${name}=${encodeURIComponent(String(value))}`)
  if (isInConsole()) pairs.push('&permitEnable=0')
  if (addressParam('useType') === 'portal' && !('useType' in query)) pairs.push('&useType=portal')
  const path = isInConsole() ? '/paas-admin' : '/vue/paas-designer'
  return `${host}${path}/?${anyNumber()}#/website/${layoutId}/default?type=${type}${pairs.join('')}`
}
