/*
 * Answers questions about a form table column: its kind, its data type, its date format, its
 * options, its name and whether it is shown. The type checks go through typeOf, and field settings
 * go through read, because settings may be stored as JSON text or as plain values. The other form
 * table modules use these helpers instead of reading column properties themselves, so a change
 * here affects defaults, storage, references and validation alike.
 */
import { fromJson } from '@/commons/device/fromJson'
import { t } from '@/commons/texts/i18n'
import type { FieldRule } from '../../../records/fieldRules'
import type { ColumnField, FormTableAttr, FormTableColumn } from '../../../records/formTables'
import { getI18nText } from '../../../texts'

/**
 * Text is parsed, anything else is used as it is. The fallback also replaces null, including a
 * null that comes out of parsing, so callers get an object or list.
 */
const read = <T>(stored: T | string | null | undefined, fallback: T): T =>
  (typeof stored === 'string' ? fromJson<T>(stored, fallback) : stored) ?? fallback

export const attrValsOf = (field?: ColumnField | null) => read<Record<string, any>>(field?.attrVals, {})
export const rulesOfField = (field?: ColumnField | null) => read<FieldRule[]>(field?.rules, [])

export const isIndex = ({ columnType }: FormTableColumn) => columnType === 'index'
export const isArray = ({ columnType }: FormTableColumn) => columnType === 'array'
/**
 * The bound field's type wins over the type kept on the column. An unbound column ends up as '',
 * which matches none of the type lists below.
 */
export const typeOf = ({ field, fieldType }: FormTableColumn) => field?.dataType ?? fieldType ?? ''
export const isDate = (column: FormTableColumn) => ['DATE', 'TIME'].includes(typeOf(column))
export const isText = (column: FormTableColumn) => ['SHORT_TEXT', 'LONG_TEXT'].includes(typeOf(column))
export const isNumber = (column: FormTableColumn) => ['NUMBER', 'DECIMAL', 'INTEGER'].includes(typeOf(column))

/** The stored format of a date column. */
export const formatOf = (column: FormTableColumn): string =>
  attrValsOf(column.field).format ?? (typeOf(column) === 'TIME' ? 'HOUR_MINUTE_SECOND' : 'YEAR_MONTH_DAY')

/** The options of a column. Yes/no columns have fixed ones. */
export function optionsOfColumn(column: FormTableColumn): Record<string, any>[] {
  const { options = [] } = attrValsOf(column.field)
  // Stored options win even for a LOGICAL column. The fixed codes are the texts 'true' and
  // 'false', not booleans.
  if (options.length || typeOf(column) !== 'LOGICAL') return options
  return [
    { code: 'true', label: t('lkh.client.universal.yes') },
    { code: 'false', label: t('lkh.client.universal.no') },
  ]
}

/** The column name, for members and administrators. */
export const getColumnName = (column: FormTableColumn) =>
  isIndex(column)
    ? getI18nText(column.nameForIndexTypeI18n, column.nameForIndexType)
    : getI18nText(column.nameI18n, column.name)

/**
 * Each kind of column keeps its hide flag in a different property. An array column without details
 * counts as visible.
 */
const isHidden = (column: FormTableColumn) =>
  isArray(column) ? column.arrayColumnDetail?.hide : isIndex(column) ? column.hideForIndexType : column.hide

/** The visible columns. */
export const columnsForTable = ({ columns = [], type }: FormTableAttr) =>
  columns.filter(column => !isHidden(column) && !(type === 'pure' && isArray(column)))
