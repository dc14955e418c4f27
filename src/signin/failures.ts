import { again, say } from './shell'

const companyTexts: Record<number, string> = {
  90123: '企业不存在',
  90128: '企业未生效',
  90127: '企业已过期',
  90129: '企业已被禁用',
  90132: '当前登录人数已达最大在线数，请稍后再试',
}
const byHand = '登录失败，请手动登录或联系管理员'
const memberTexts: Record<number, string> = {
  90105: '账号不存在，请联系管理员',
  90111: '账号已禁用，请联系管理员',
  ...Object.fromEntries(
    [90302, 90304, 90305, 90401, 90402, 90403, 90412, 90413, 90414, 90416, 90417, 90418].map(code => [
      code,
      byHand,
    ]),
  ),
}

/** Why a request came to nothing. Without a network there is neither code nor status. */
export interface Failure {
  errorCode?: number
  isOffline?: boolean
}

export const companyText = ({ errorCode = 0 }: Failure) => companyTexts[errorCode]
export function textOf({ errorCode }: Failure): string {
  if (errorCode === undefined) return '登录失败，请刷新重试'
  return (
    companyTexts[errorCode] ??
    memberTexts[errorCode] ??
    `登录失败，请刷新重试或联系管理员错误信息描述，错误码：${errorCode}`
  )
}

/** True when there was no network: then the member can only try again. */
export function toldOffline({ isOffline }: Failure) {
  if (isOffline) say('网络不可用，请检查后重试', again())
  return Boolean(isOffline)
}
