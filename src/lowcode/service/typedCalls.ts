import type { AxiosRequestConfig } from 'axios'
import type { Path, Paths } from '@/api/service'
import { serviceAddress } from '@/commons/addresses/addresses'
import { cleanReply } from '@/commons/http/cleanReply'
import { pageProfile, type Profile } from '../profile'
import { basePath, getRequestFrom } from './pageAddress'
import { getAxios } from './requestClient'

interface Options extends AxiosRequestConfig {
  profile?: Profile
  /** The reply holds what companies wrote, where `null` may be a value. */
  keepsNull?: boolean
}

async function answerOf<T>(reply: Promise<unknown>, { keepsNull, returnAllResponse }: Options): Promise<T> {
  const answer = (await reply) as T
  return keepsNull || returnAllResponse ? answer : cleanReply(answer)
}

/** Where the services lie that pages are made with. */
const makers = () => serviceAddress('gwapi/v1')

/** Reads from the services that pages are made with; another `baseURL` leads elsewhere. */
export const readFrom = <Read = any>(
  path: Path<Read>,
  params?: object,
  { profile = pageProfile, ...options }: Options = {},
): Promise<Read> => answerOf(getAxios(profile).get(path, { baseURL: makers(), params, ...options }), options)

export const writeTo = <Written = any>(
  path: Path<any, Written>,
  data: unknown,
  { method = 'post', ...options }: Options = {},
): Promise<Written> =>
  answerOf(getAxios().request({ method, url: path, data, baseURL: makers(), ...options }), options)

/** Members ask their own side of a service, those who make pages the platform's. */
const ofSide = <P extends string>([members, platform]: readonly [P, P]) => ({
  path: getRequestFrom() === 'saas' ? members : platform,
  baseURL: serviceAddress(basePath()),
})

export function readOwnSide<Read>(paths: Paths<Read>, params: object, options?: AxiosRequestConfig) {
  const { path, baseURL } = ofSide(paths)
  return readFrom(path, params, { baseURL, ...options })
}

export function writeOwnSide<Written>(
  paths: Paths<any, Written>,
  data: unknown,
  options?: AxiosRequestConfig,
) {
  const { path, baseURL } = ofSide(paths)
  return writeTo(path, data, { baseURL, ...options })
}
