import type { ConditionRules } from '../../records/conditions'
import type { CompAttr } from '../../records/nodes'
import type { ParamsConfig } from '../../records/params'
import { settingsOf } from '../../components/form/settings'
import { getLabelText } from '../../texts'
import type { DateRange } from '../../values/dateLimits'
import { findMissingSource, hasMissing, notFound, type PageParts } from './pageParts'

type Owner = Record<string, any>
type Found = [name: string, rules: Partial<ConditionRules> | null | undefined]

/** The conditions that a component, button, tab or column uses. Conditions of inactive settings are ignored. */
function conditionsOf(owner: Owner): Found[] {
  const { operator, customDetail, required, rules } = owner
  const found: [isUsed: unknown, ...Found][] = [
    [operator === 'dynamicShow', '显示条件', owner.dynamicShowRules],
    [operator === 'dynamicHide', '隐藏条件', owner.dynamicHideRules],
    [Number(customDetail?.required ?? required) === 2, '必填条件', owner.conditions],
    [owner.isShowByRule, '显示条件', rules],
    [owner.isHideByRule, '隐藏条件', rules],
    [owner.formula, '计算条件', rules],
    [owner.enableConditionEdit, '编辑条件', owner.editCondition],
    ...(owner.defaultValueType === 'condition' ? (owner.conditionDefaultValue ?? []) : []).map(
      (one: ConditionRules) => [true, '默认值条件', one],
    ),
  ]
  return found.flatMap(([isUsed, ...one]) => (isUsed ? [one] : []))
}

/** References to single values that a component or column uses. */
function valuesOf(owner: Owner): [name: string, from: unknown][] {
  const { ruleType, isAuth, rootOrganization } = owner
  const { dateType, startDate, endDate }: DateRange = settingsOf(owner as CompAttr).dateRange ?? {}
  const hasOwnRange = ruleType === 'customDetail' || dateType === 'custom'
  const bounds = [startDate, endDate].filter(bound => bound?.operator && bound.valueType === 'dynamic')
  return [
    ...bounds.map((bound): [string, unknown] => ['可选日期范围', hasOwnRange && bound!.dynamicDate]),
    ['根组织', Number(isAuth) !== 1 && rootOrganization],
  ]
}

/** All nested settings of a component, without its child components, which are checked separately. */
function recordsIn(value: unknown): Owner[] {
  if (Array.isArray(value)) return value.flatMap(recordsIn)
  if (typeof value !== 'object' || value === null) return []
  const { childList: _, tabs: __, ...own } = value as Owner
  return [value, ...Object.values(own).flatMap(recordsIn)]
}

const nameOf = (owner: Owner) =>
  ['label', 'name', 'iconName'].map(key => getLabelText(owner, '', key)).find(Boolean) ?? ''

/** Returns an error message if conditions or parameters of a component refer to something that no longer exists. */
export function conditionsFault(compAttr: CompAttr, title: string, parts: PageParts): string | undefined {
  for (const owner of recordsIn(compAttr)) {
    const wrong =
      conditionsOf(owner).find(([, rules]) => rules?.items && hasMissing(rules as ConditionRules, parts)) ??
      // Skipped here, because the component itself already reads these settings.
      (owner === compAttr.customDetail ? [] : valuesOf(owner)).find(([, from]) => parts.isMissing(from))
    if (!wrong) continue
    const part = owner === compAttr ? '' : nameOf(owner)
    return `【${title}】${part}${wrong[0]}${notFound}`
  }
  const bound: (ParamsConfig | undefined)[] = [compAttr.paramsConfig, compAttr.dragParamsConfig]
  const row = findMissingSource(
    bound.flatMap(params => Object.values(params ?? {}).flat()),
    parts,
  )
  return row && `【${title}】参数${String(row.code)}${notFound}`
}
