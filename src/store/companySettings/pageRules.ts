import { homeAPI } from '@/api/home'
import { vhallSupplier } from '@/api/live'
import { keepCopy } from '@/commons/device/keepCopy'
import { request } from '@/commons/http/client'
import { ruleValue } from '../rules'
import type { Context } from '../types'

type Read = (context: Context, organizationId?: string) => Promise<void>

/** Settings that pages need before they load or render. */
export const pageRules = {
  /** Whether the company has paid content. */
  async payment({ commit, dispatch }, organizationId) {
    const key = 'KNOWLEDGE_OPERATION_PAY_CONFIG'
    const record = await dispatch('getRuleConfig', { key, organizationId, useStorage: false })
    commit('SET_PAY_CONFIG', ruleValue(record, {}))
    keepCopy(key, record.value ?? '')
  },

  /** The company's supplier of live classes. */
  async lives({ commit }, id) {
    const { liveSupply } = (await request(homeAPI.cloudInfo, { params: { id } })).body
    const supplier = Number(liveSupply ?? 0)
    commit('live/setSupplier', supplier)
    commit('SET_LIVE_SWITCH', supplier !== vhallSupplier)
  },

  /** How sections of the resource platform are studied, and whether an iPhone plays videos in its native full screen. */
  async study({ commit, dispatch }, organizationId) {
    const keys = ['RESOURCE_STUDY_CONFIG', 'H5_LANDSCAPE_PLAY_CONFIG'] as const
    const records = await dispatch('getRuleForSocket', { keys: keys.join(','), organizationId })
    const [resources, landscape] = keys.map(key => records[key])
    if (resources) commit('SET_RESOURCE_STUDY_CONFIG', ruleValue(resources, {}))
    if (landscape) commit('H5_LANDSCAPE_PLAY_CONFIG', String(ruleValue<unknown>(landscape, '0')))
  },
} satisfies Record<string, Read>

export type PageRule = keyof typeof pageRules
