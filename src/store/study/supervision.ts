import { superviseAPI, type SuperviseConfig } from '@/api/supervise'
import { request } from '@/commons/http/client'
import { isIOS } from '@/commons/utils/env'
import type { Context } from '../types'
import type { StudyState } from './state'

/** The service's code for this device. */
export const superviseDevice = (): 3 | 4 => (isIOS ? 4 : 3)

export const supervisionActions = {
  /** The supervision settings of a subject. Rejects with the service's response if the member may not study it. */
  async getSuperviseSubjectConfig(
    { state, commit }: Context<StudyState>,
    query: { subjectId: string; deviceType: 3 | 4 },
  ): Promise<SuperviseConfig> {
    if (state.subjectSuperviseConfig.subjectId === query.subjectId) return state.subjectSuperviseConfig
    const { body } = await request(superviseAPI.superviseConfig, {
      params: query,
    })
    if (String(body.returnCode) !== '0') throw body
    const config = { ...body.data, ...query }
    commit('SUBJECT_SUPERVISE_CONFIG', config)
    return config
  },
}
