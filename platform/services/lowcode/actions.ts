import type { Platform } from '../..'
import { pageActionAPI } from '../../../src/api/lowcode'
import { clientBase } from '../../../src/commons/settings/clientBase'
import { evalFormula } from '../../../src/lowcode/values/formula'
import { redirect } from '../../core/exchange'

/** What actions of configured pages ask of the platform besides the company's own interfaces. */
export function pageActions({ get, post, data }: Platform) {
  for (const path of [
    `api/v1${pageActionAPI.executeFormula}`,
    `gwapi/v1${pageActionAPI.executeFormulaInDesign}`,
  ])
    post(path, ({ member, form: { formula, paraMap } }) => ({
      code: 0,
      data: member && evalFormula(String(formula), paraMap),
    }))

  post(`api/v1${pageActionAPI.startWorkflow}`, ({ member, form }) => {
    const { formVariables, formKey, processDefId } = form
    const { id } = data.workflows.insert({ memberId: member.id, formVariables, formKey, processDefId })
    return { code: 0, data: { id } }
  })

  // Pages are addressed at the designer, which this company does not have. What follows the "#" stays.
  get('vue/paas-designer', () => redirect(clientBase))
}
