/*
 * Binds plain component objects to stored fields and checks which settings are overwritten and
 * which survive. One test binds two fields in a row, the other refreshes a bound field after
 * changes in the panel.
 */
import { expect, test } from 'vitest'
import type { StoredField } from '../../records/dataFields'
import type { CompAttr } from '../../records/nodes'
import { bindField, boundRules, refreshField } from './bindField'

/**
 * Settings and rules are stored as JSON text. `more` is spread last, so it can replace any
 * property.
 */
const field = (dataType: string, settings: object, rules: object[] = [], more = {}): StoredField => ({
  id: dataType,
  code: dataType,
  label: '新标题',
  dataType,
  attrVals: JSON.stringify(settings),
  rules: JSON.stringify(rules),
  required: 1,
  ...more,
})

test('another field brings its limits, and takes those of the former one along', () => {
  const compAttr: CompAttr = { uid: 'one', labelI18n: { zhCn: '旧标题', i18nKey: '' } }
  bindField(compAttr, field('INTEGER', { min: 1, max: 10 }))
  // The field has no REQUIRED rule, so the usual message is expected.
  expect(compAttr).toMatchObject({ min: 1, max: 10, precision: 0, requiredMessage: '必填数据未填写' })
  const rule = { type: 'REQUIRED', message: '请选择', messageI18n: 'lkh.1' }
  bindField(compAttr, field('DATE', { format: 'DATE_FORMAT', min: 'currDate,1,d' }, [rule]))
  expect(compAttr).toMatchObject({ timeformat: 4, required: 1, requiredMessage: '请选择', label: '新标题' })
  expect(compAttr.requiredMessageI18n).toEqual({ zhCn: '请选择', i18nKey: 'lkh.1', isI18n: true })
  // The integer field had set `precision` to 0. A date brings none, so the value is gone only
  // because the old limits are deleted first.
  expect(compAttr).not.toHaveProperty('precision')
  // The stored rules contain only REQUIRED, so `boundRules` must derive this one from
  // `settings.min`.
  expect(boundRules(compAttr)).toContainEqual({ type: 'MIN_DATE', value: 'currDate,1,d', message: '' })
})

test('a field that is read anew leaves alone what the panel says', () => {
  const options = [1, 2, 3].map(code => ({ code, label: `选项${code}`, status: 1 }))
  const compAttr: CompAttr = { uid: 'one', labelI18n: { zhCn: '译过的', i18nKey: 'lkh.2' } }
  bindField(compAttr, field('RADIO', { options }))
  // The title has an `i18nKey`, so the field's label does not replace it.
  expect(compAttr.labelI18n!.zhCn).toBe('译过的')
  compAttr.options[1].show = false
  Object.assign(compAttr, { required: 0, requiredMessage: '自己的话' })
  // Option 1 is now disabled and drops out. Option 2 moves to index 0 and must still be hidden,
  // which works because hidden options are remembered by key.
  refreshField(compAttr, field('RADIO', { options: [{ ...options[0], status: 0 }, ...options.slice(1)] }))
  expect(compAttr.options).toMatchObject([
    { key: 2, value: '选项2', show: false },
    { key: 3, value: '选项3', show: true },
  ])
  expect(compAttr).toMatchObject({ required: 0, requiredMessage: '自己的话' })
})
