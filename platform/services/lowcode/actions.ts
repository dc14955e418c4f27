import type { Platform } from '../../types'
import { formulaAPI } from '../../../src/api/designing'
import { pageActionAPI } from '../../../src/api/lowcode'
import { below } from '../../../src/api/service'
import { clientBase } from '../../../src/commons/settings/clientBase'
import { computeFormula, stripFormulaTags, unknownNames } from '../../../src/lowcode/values/formula'
import { varSyntax } from '../../../src/lowcode/values/varSyntax'
import { redirect } from '../../core/exchange'
import { functionHelp } from '../../data/lowcode/functionHelp'
import { mayDesign } from './designer'
import { done } from './replies'

const brokenFormula = 51101

/** What is wrong with a formula, in the platform's words. */
function faultIn(expression: string): string | undefined {
  if (!expression.trim()) return '公式不能为空'
  // The designer's notice stands where a value is gone.
  const [, gone] = /【该数据不存在\((.*?)\)】/.exec(expression) ?? []
  if (gone) return `公式中的“${gone}”已不存在`
  const names = varSyntax.page.getVarList(expression).map(reference => reference.split('##')[1]!)
  try {
    const [unknown] = unknownNames(stripFormulaTags(expression), names)
    return unknown && `公式中的“${unknown}”不存在，文本请加引号`
  } catch (error) {
    const isOpen = /Unclosed|Expected/.test(String((error as Error).message))
    return isOpen ? '公式有误：括号没有成对出现' : '公式有误，请检查运算符'
  }
}

/** Pages send times in UTC, and leave the mark for it out. */
const utcText = /^\d{4}-\d\d-\d\dT[\d:.]+$/
const withMarks = (values: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, utcText.test(String(value)) ? `${value}Z` : value]),
  )

/** What actions of configured pages ask of the platform besides the company's own interfaces. */
export function pageActions({ get, post, data }: Platform) {
  for (const path of [
    below('api/v1', pageActionAPI.executeFormula),
    below('gwapi/v1', pageActionAPI.executeFormulaInDesign),
  ])
    post(path, ({ member, form: { formula, paraMap } }) => {
      try {
        return { code: 0, data: member && computeFormula(String(formula), withMarks(paraMap)) }
      } catch {
        return { code: brokenFormula, message: '公式无法计算，请检查公式' }
      }
    })

  get(below('gwapi/v1', formulaAPI.functions), exchange => {
    mayDesign(exchange)
    return done(functionHelp)
  })
  post(below('gwapi/v1', formulaAPI.check), exchange => {
    mayDesign(exchange)
    const message = faultIn(String(exchange.form.assignmentExpression ?? ''))
    return message ? { code: brokenFormula, message } : { code: 0 }
  })

  for (const root of ['api/v1', 'gwapi/v1'])
    post(below(root, pageActionAPI.startWorkflow), ({ member, form }) => {
      const { formVariables, formKey, processDefId = form.procdefId } = form
      const { id } = data.workflows.insert({ memberId: member.id, formVariables, formKey, processDefId })
      return { code: 0, data: { id } }
    })

  // Pages are addressed at the designer, which this company does not have. What follows the "#" stays.
  get('vue/paas-designer', () => redirect(clientBase))
}
