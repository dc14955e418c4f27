import type { AxiosRequestConfig } from 'axios'
import type { Path, Paths } from '@/api/service'
import { serviceAddress } from '@/commons/addresses/addresses'
import { cleanReply } from '@/commons/http/cleanReply'
import { pageProfile, type Profile } from '../profile'
import { basePath, getRequestFrom } from './pageAddress'
import { getAxios } from './requestClient'

interface Options extends AxiosRequestConfig {
  profile?: Profile
  /** Keeps `null` in the response: in data of the company it may be a value. */
  keepsNull?: boolean
}

async function answerOf<T>(reply: Promise<unknown>, { keepsNull, returnAllResponse }: Options): Promise<T> {
  const answer = (await reply) as T
  return keepsNull || returnAllResponse ? answer : cleanReply(answer)
}

/** The services for designing pages. */
const makers = () => serviceAddress('gwapi/v1')

/** Reads from the services for designing pages, or from another `baseURL`. */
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

/** Some services have two paths: one for members, one for the platform's designers. */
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
