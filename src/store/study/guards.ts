import { fromJson } from '@/commons/device/fromJson'
import { rootVm } from '@/commons/rootView'
import { storageKeys } from '@/commons/device/storageKeys'
import { keepInTab, readInTab } from '@/commons/device/keepCopy'
import { ruleValue } from '../rules'
import type { Context } from '../types'
import type { StudyState } from './state'

/** The company's rules against false study time. Numbers may be text. */
export interface AntiBrushRule {
  /** 1: only one device at a time. */
  enableUnique?: number | string
  /** 1: asks after some time whether the member is still there. */
  appEnableAuti?: number | string
  /** 1: also asks during audio. */
  appAudio?: number | string
  /** Minutes until the question. */
  appPauseTime?: number | string
}

const keys = { device: 'ANTI_BRUSH_COURSE_MECHANISM', members: 'ONLINE_USER_NUMBER_CONTROL' } as const
export const guardKeys = Object.values(keys).join(',')
const storedAs = storageKeys.rule.ANTI_BRUSH_COURSE_MECHANISM

export const guardActions = {
  /** Loads these rules. Without them there are no questions and no limits. */
  async readStudyGuards({ commit, dispatch }: Context<StudyState>): Promise<void> {
    const organizationId = rootVm.global.currentUser?.organization.id
    const records = await dispatch('getRuleForSocket', {
      keys: guardKeys,
      organizationId,
    }).catch(() => undefined)
    const device = records?.[keys.device]
    keepInTab(storedAs, device?.value ?? '{}')
    const { enableUnique } = ruleValue<AntiBrushRule>(device, {})
    const { courseDetailMaxNumber } = ruleValue<{ courseDetailMaxNumber?: number | string }>(
      records?.[keys.members],
      {},
    )
    commit(
      'SET_COURSE_SOCKET_NEEDED',
      Boolean(device) && (Number(enableUnique) === 1 || Number(courseDetailMaxNumber) > 0),
    )
  },
}

export const antiBrushRule = () => fromJson<AntiBrushRule>(readInTab(storedAs), {})
