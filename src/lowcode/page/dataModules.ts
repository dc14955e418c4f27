/*
 * Two namespaced Vuex modules keep page data without checking its shape. The first replaces whole
 * values under fixed keys, and the second walks a path through its state and writes at the end of
 * it.
 */
import type { Module } from 'vuex'

interface PageDataState {
  pageData: { inputData: unknown; outputData: unknown }
  layoutAttrRightData: object
}

/** The page data that designers are editing. */
export const pageDataStore: Module<PageDataState, unknown> = {
  namespaced: true,
  state: () => ({ pageData: { inputData: {}, outputData: {} }, layoutAttrRightData: {} }),
  mutations: {
    changePageData(
      state,
      { type = 'outputData', data }: { type?: keyof PageDataState['pageData']; data: unknown },
    ) {
      state.pageData[type] = data
    },
    changeLayoutAttrRightData(state, data: object) {
      state.layoutAttrRightData = data
    },
  },
}

type Step = string | number

/** The data of lists and tables. Outside libraries choose the paths. */
export const listTableStore: Module<{ list: object; table: object }, unknown> = {
  namespaced: true,
  state: () => ({ list: {}, table: {} }),
  mutations: {
    changeData(state, { path = [], data = '' }: { path?: readonly Step[]; data?: unknown }) {
      // The last step is the key to write, so an empty path changes nothing. Without `data`, an
      // empty string is stored.
      const last = path.at(-1)
      // Prevents prototype pollution.
      if (last === undefined || path.includes('__proto__')) return
      let at = state as Record<Step, any>
      for (const step of path.slice(0, -1)) {
        // Only own properties count as present. A step such as "constructor" gets a new object
        // here, instead of leading into the inherited one.
        if (!Object.prototype.hasOwnProperty.call(at, step)) at[step] = typeof step === 'number' ? [] : {}
        at = at[step]
      }
      at[last] = data
    },
  },
}
