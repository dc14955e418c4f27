/*
 * Checks which message columnFault gives for a column under edit, next to one existing column.
 * Each case overrides a few settings of a fresh column, so it shows the first fault that remains.
 */
import { expect, test } from 'vitest'
import type { FormTableColumn } from '../../../../records/formTables'
import { columnFault, newColumn } from './newColumn'

/**
 * Its generated key differs from that of the tested column, so an equal name counts as a clash.
 */
const others = [{ ...newColumn(), name: '册数' }]
/**
 * A complete column without faults. Cases spread it and spoil one setting.
 */
const bound = { name: '书名', objectId: '1', fieldId: '2', fieldType: 'SHORT_TEXT' }

test.each<[Partial<FormTableColumn>, string | undefined]>([
  [{}, '列名称未填写'],
  [{ name: '册数' }, '列名称不能重复'],
  [{ name: '书名' }, '未选择对象'],
  [{ ...bound, fieldId: null }, '未选择字段'],
  [{ columnType: 'index', nameForIndexType: '行' }, undefined],
  [{ name: '书名', columnType: 'array' }, '未配置子项'],
  [
    {
      name: '书名',
      columnType: 'array',
      arrayColumnDetail: { itemKeys: [{ id: 'a', name: 'a', dataType: 'SHORT_TEXT' }] },
    },
    '未选择列显示项',
  ],
  // For text, only the translatable default counts.
  [{ ...bound, defaultValueType: 'custom', customDefaultValue: 'plain' }, '默认值未填写'],
  [{ ...bound, fieldType: 'INTEGER', defaultValueType: 'custom', customDefaultValue: 0 }, undefined],
  [bound, undefined],
])('%j: %s', (own, fault) => expect(columnFault({ ...newColumn(), ...own }, others)).toBe(fault))
