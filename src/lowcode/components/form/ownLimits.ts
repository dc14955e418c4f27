import type { FieldRule, RuleType } from '../../records/fieldRules'
import type { CompAttr } from '../../records/nodes'

const limits: readonly RuleType[] = ['MAX_FILE_NUM_LIMIT', 'FILE_TYPE_ERROR', 'MAX_FILE_SIZE_LIMIT']

/**
 * Migration: older pages store the limits of an upload among the rules of the field's own settings. This moves them,
 * with their messages, to the attributes that are used today.
 */
export function bringOutLimits(
  compAttr: CompAttr,
  read: (limits: { count?: number; extensions?: string[]; size?: number }) => Partial<CompAttr>,
) {
  const { ruleType, customDetail } = compAttr
  const rules: FieldRule[] = ruleType === 'customDetail' ? (customDetail?.rules ?? []) : []
  const own = rules.filter(({ type }) => limits.includes(type))
  if (!own.length) return
  const valueOf = (wanted: RuleType) => String(own.find(({ type }) => type === wanted)?.value ?? '')
  // Either a JSON list or separated by commas.
  const extensions = valueOf('FILE_TYPE_ERROR').match(/[\w.]+/g) ?? undefined
  const found: Partial<CompAttr> = read({
    count: Number(valueOf('MAX_FILE_NUM_LIMIT')) || undefined,
    extensions,
    size: Number(valueOf('MAX_FILE_SIZE_LIMIT')) || undefined,
  })
  for (const { type, message, messageI18n } of own)
    Object.assign(found, { [type]: message, [`${type}I18n`]: messageI18n })
  for (const [key, value] of Object.entries(found)) compAttr[key] ??= value
  compAttr.customDetail = { ...customDetail, rules: rules.filter(rule => !own.includes(rule)) }
}
