import { systemAPI } from '@/api/system'
import { request } from '@/commons/http/client'

/** Whether the company's members may apply to give live classes. */
export async function showLiveApplyEnter(): Promise<boolean> {
  try {
    const { body } = await request(systemAPI.ruleConfig, {
      params: { key: 'LIVE_ENTRANCE_SWITCH' },
    })
    return Number(JSON.parse(body.value).switchOpen) === 1
  } catch (error) {
    console.log('live entry:', error)
    return false
  }
}

/** Whether a component of a configured page may be shown, by its code. */
export const componentValidate = async (code: string): Promise<boolean> =>
  code === 'into-apply-live' ? showLiveApplyEnter() : true
