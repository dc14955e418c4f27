/*
 * A new period keeps its rules in `customDetail`, where the one for a required value is off.
 */
import { openRange } from '../datetime/defaults'
import field from '../fieldDefaults'

export default {
  ...field,
  timeformat: 2,
  format: 'YEAR_MONTH_DAY',
  ruleType: 'customDetail',
  customDetail: {
    dataType: 'DATE_PERIOD',
    dateRange: openRange,
    rules: [{ type: 'REQUIRED', value: false, message: '字段未填写' }],
  },
}
