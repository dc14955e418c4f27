/*
 * Describes the formula action to the designer. Its check stops at the first problem, going from
 * the result item to the formula and then to the variables that the formula uses.
 */
import type { ActionEditor } from '../bindings/actionEditors'

/** Calculates a value with a formula. */
export default {
  label: '公式计算',
  place: 90,
  fresh: () => ({
    params: {
      target: [],
      calculate: {
        assignmentExpression: '',
        formula: '',
        assignmentExpressionName: '',
        refrenceVars: [],
        targetVar: {},
      },
    },
  }),
  row: () => import('./formula/FormulaRow.vue'),
  check({ params }, { isMissing }) {
    const { target, calculate } = params ?? {}
    if (!target?.length || isMissing(target)) return '请选择结果项'
    if (!calculate?.formula) return '请编辑公式'
    // One deleted variable is enough to fail; `find` returns the first, and its label goes into
    // the message.
    const gone = calculate.refrenceVars?.find(({ code }) => isMissing(code))
    return gone && `公式中的${gone.label ?? '数据'}已被删除`
  },
} satisfies ActionEditor<'setCalculate'>
