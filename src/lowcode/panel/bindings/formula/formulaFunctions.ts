/*
 * Holds one function list at module level, shared by all callers. A failed load is logged and sets
 * hasFailed but leaves the list as it was; while there is none, the next use tries again.
 */
import { shallowRef } from 'vue'
import type { FormulaFunction } from '../../../records/formulas'
import { formulaApi } from '../../../service/formulaApi'

const functions = shallowRef<readonly FormulaFunction[]>()
const hasFailed = shallowRef(false)

async function load() {
  hasFailed.value = false
  try {
    const { code, data } = await formulaApi.listFormulaFunctions()
    if (Number(code) !== 0) throw new Error('no functions')
    // An empty list also counts as loaded.
    functions.value = data ?? []
  } catch (error) {
    console.log('functions:', error)
    hasFailed.value = true
  }
}

/** The functions available in formulas, loaded once when the first formula is opened. */
export function useFormulaFunctions() {
  if (!functions.value) void load()
  return { functions, hasFailed, load }
}
