import { loginAPI, type OrganizationOption } from '@/api/login'
import { profileAPI } from '@/api/profile'
import { fromJson } from '@/commons/device/fromJson'
import { postForm, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { storageKeys } from '@/commons/device/storageKeys'
import { dropInTab, keepInTab, readInTab } from '@/commons/device/keepCopy'
import type { Context } from '../types'
import type { LoginState } from './state'

type LoginContext = Context<LoginState>

export interface RegistrationForm {
  companyName: string
  name: string
  fullName: string
  phoneNumber: string
  /** The SMS code. */
  captcha: string
  pword: string
  pwordConfirm: string
  organizationCode: string
  organizationId: string
  weChat_code?: string
}

interface OrganizationQuery {
  orgId: string
  rootName: string
  rootId: string
}

/** The top-level organisations of one company, cached while the page is open. */
export interface CachedOrganizations {
  rootName: string
  list: OrganizationOption[]
}
const cacheKey = storageKeys.register.ROG_LIST

export const cachedOrganizations = () =>
  fromJson<CachedOrganizations | undefined>(readInTab(cacheKey), undefined)
export const dropCachedOrganizations = () => dropInTab(cacheKey)

const registerCodeAction = (
  _: LoginContext,
  payload: {
    phoneNumber: string
    companyName: string
    captcha: string
    registerType: 'app'
    encrypt: true
    captchaKey?: string
  },
): Promise<HttpResponse> => postForm(loginAPI.registerCode, payload)

const registerAction = (_: LoginContext, form: RegistrationForm): Promise<HttpResponse> =>
  postForm(loginAPI.register, form)

/** Status 1 means that the WeChat account is already bound to the returned account. */
const wechatCheckAction = (
  _: LoginContext,
  payload: { weChat_code: string; company_name: string; client_id: number | string },
): Promise<HttpResponse<{ status: number; name?: string }>> =>
  request(loginAPI.wechatCheck, { params: payload })

/** The root organisation of the company with this name, if there is one. */
async function getRootIdByName(
  _: LoginContext,
  { name }: { name: string },
): Promise<{ id: string; code: string } | undefined> {
  const { body } = await request(loginAPI.rootByName, { params: { name } })
  return body.id ? { id: body.id, code: body.code ?? body.id } : undefined
}

/** Loads the organisations below another one, and returns how many there are. */
async function orgFindChildsByOrgId(
  { commit }: LoginContext,
  { keys, companyName }: { keys: OrganizationQuery; companyName: string },
): Promise<number> {
  const { body: list } = await request(loginAPI.orgFindChilds, {
    params: keys,
    companyName,
  })
  commit('SET_ORGANIZATION_LIST', list)
  return list.length
}

/** Loads a company's top-level organisations: those whose parent is not in the response. */
async function findOrgsPicker(
  { commit }: LoginContext,
  query: OrganizationQuery & { depthLimit: 1 },
): Promise<number> {
  const { body } = await request(loginAPI.findOrgsPicker, { params: query })
  const ids = new Set((body ?? []).map(({ id }) => id))
  const top = (body ?? []).filter(({ parentId }) => !ids.has(String(parentId)))
  commit('SET_ORGANIZATION_PICK_LIST', top)
  if (top.length) keepInTab(cacheKey, JSON.stringify({ rootName: query.rootName, list: top }))
  return top.length
}

/** Deletes the member's account. The response is 1 after success. */
const logOff = (_: LoginContext): Promise<HttpResponse<number>> => postForm(profileAPI.logOff)

export const registrationActions = {
  registerCodeAction,
  registerAction,
  wechatCheckAction,
  getRootIdByName,
  orgFindChildsByOrgId,
  findOrgsPicker,
  logOff,
}
