import { systemAPI } from '@/api/system'
import type { CommentType } from '../items/businessTypes'
import { request } from '../http/client'

/** Whether comments of some types are muted, and whether earlier ones stay visible. */
export interface Muting {
  showHistory: boolean
  estoppelBool?: true
}

interface MutingRule {
  open?: Switch
  showHistory?: Switch
  /** Comment types, as numbers or numeric strings. */
  modules?: (number | string)[]
}
type Switch = boolean | number | string

const isOn = (value?: Switch) => value === true || Number(value) === 1

export async function forbiddenKeyApi(commentType: CommentType): Promise<Muting> {
  const { body } = await request(systemAPI.forbidden)
  const rule: MutingRule = body?.value ? JSON.parse(body.value) : {}
  const isMuted = isOn(rule.open) && rule.modules?.some(module => Number(module) === commentType)
  return isMuted
    ? { ...rule, showHistory: isOn(rule.showHistory), estoppelBool: true }
    : { showHistory: true }
}
