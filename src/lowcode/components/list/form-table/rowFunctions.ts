/*
 * Provides the ready-made delete and copy operations of a row; only deletion asks for
 * confirmation.
 */
import { newEvent, type ListedFunction } from '../../../records/functions'
import { formTableTexts } from './texts'

/**
 * Spreading copies the reference only, so both functions hold the same event list, and a change
 * made in place would show in both.
 */
const common = { authType: 0, hideDeleteIcon: true, eventBindingConfigList: [newEvent()] }

/** The default operations on a row. */
export const builtInFunctions: readonly ListedFunction[] = [
  {
    ...common,
    id: '001',
    code: 'row-delete',
    name: '删除',
    nameI18n: formTableTexts.delI18n,
    needEnsure: true,
    ensureText: '确定要删除当前行吗?',
    ensureTextI18n: formTableTexts.confirmI18n,
  },
  {
    ...common,
    id: '002',
    code: 'row-copy',
    name: '复制',
    nameI18n: formTableTexts.copyI18n,
    needEnsure: false,
    ensureText: '',
  },
]
