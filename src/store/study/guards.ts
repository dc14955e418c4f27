import { fromJson } from '@/commons/device/fromJson'
import { rootVm } from '@/commons/rootView'
import { storageKeys } from '@/commons/device/storageKeys'
import { keepInTab, readInTab } from '@/commons/device/keepCopy'
import { ruleValue } from '../rules'
import type { Context } from '../types'
import type { StudyState } from './state'

/** How a company keeps study time honest. Numbers may be texts. */
export interface AntiBrushRule {
  /** 1: one device at a time. */
  enableUnique?: number | string
  /** 1: asks after a while whether somebody is there. */
  appEnableAuti?: number | string
  /** 1: asks during audio too. */
  appAudio?: number | string
  /** Minutes until it asks. */
  appPauseTime?: number | string
}

const keys = { device: 'ANTI_BRUSH_COURSE_MECHANISM', members: 'ONLINE_USER_NUMBER_CONTROL' } as const
export const guardKeys = Object.values(keys).join(',')
const storedAs = storageKeys.rule.ANTI_BRUSH_COURSE_MECHANISM

export const guardActions = {
  /** Reads the company's rules against idle and double study. Without them nobody is asked or sent away. */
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
