import type { ServiceReply } from '@/api/lowcode'
import { serviceAddress } from '@/commons/addresses/addresses'
import { pageActionAPI } from '@/api/lowcode'
import type { FormulaFunction } from '../records/formulas'
import { isInConsole } from './pageAddress'
import { getAxios } from './requestClient'
import { isPreview } from './statusHandlers'

const gateway = () => ({ baseURL: serviceAddress('gwapi/v1') })

/** Formulas are checked and computed by the platform. */
export const formulaApi = {
  listFormulaFunctions: (): Promise<ServiceReply<FormulaFunction[]>> =>
    getAxios().get('/paas-mgr/formula/page/all', gateway()),
  checkFormula: (record: { assignmentExpression: string }): Promise<ServiceReply> =>
    getAxios().post('/paas-mgr/formula/flow/check', record, gateway()),
  executeFormula(
    record: { formula: string; paraMap: Record<string, unknown> },
    isInDesign = false,
  ): Promise<ServiceReply> {
    const { executeFormula, executeFormulaInDesign } = pageActionAPI
    const path = isInDesign || (isInConsole() && isPreview()) ? executeFormulaInDesign : executeFormula
    return getAxios().post(path, record)
  },
}
