/*
 * Defaults of the date field, including the open range that date periods use too.
 */
import field from '../fieldDefaults'

const openBound = (operator: string) => ({ operator, valueType: 'fixed', dynamicDate: [] })

/**
 * Both defaults refer to this one object, so a change in place would reach both.
 */
export const openRange = {
  dateType: 'fromField',
  startDate: openBound('>='),
  endDate: openBound('<='),
}

export default { ...field, timeformat: 2, format: 'YEAR_MONTH_DAY', dateRange: openRange }
