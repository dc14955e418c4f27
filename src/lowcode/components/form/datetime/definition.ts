import { describeField, helpText, promptText, ruleTexts } from '../../fieldDefinition'

const openBound = (operator: string) => ({ operator, valueType: 'fixed', dynamicDate: [], fixedDate: null })

export const openRange = {
  dateType: 'fromField',
  startDate: openBound('>='),
  endDate: openBound('<='),
}

export default describeField({
  title: '日期',
  icon: 'calendar',
  defaults: { timeformat: 2, format: 'YEAR_MONTH_DAY', dateRange: openRange },
  texts: node => [promptText(node), helpText(node), ...ruleTexts(node)],
})
