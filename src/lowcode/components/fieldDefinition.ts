import type { FieldRule } from '../records/fieldRules'
import type { I18nText } from '../records/i18nText'
import { compNames, type ComponentNode } from '../records/nodes'
import { getLabelText } from '../texts'
import { isEmpty } from '../values/paths'
import { readDataField } from '../values/readDataField'
import { ruleChecker } from '../values/ruleChecker'
import {
  fieldStates,
  firstMissing,
  titleText,
  type ComponentDefinition,
  type DataRow,
  type TextPlace,
} from './definition'

export const fieldEvents = ['change', 'focus', 'blur']

export const hasOwnSettings = ({ compAttr }: ComponentNode) => compAttr.ruleType === 'customDetail'
const nameOf = ({ messageI18n, message = '' }: FieldRule) =>
  (typeof messageI18n === 'object' && messageI18n.zhCn) || message

export const ruleText = (kind: string) => (rule: FieldRule) => ({
  path: `组件-${kind}-${nameOf(rule)}-规则提示信息`,
  owner: rule,
  key: 'message',
})

/** The error messages of a field's rules, including the one for an empty required field. */
export function ruleTexts(node: ComponentNode): TextPlace[] {
  const { compAttr } = node
  const required = (kind: string, owner: object): TextPlace => ({
    path: `组件-${kind}-必填-规则提示信息`,
    owner,
    key: 'requiredMessage',
  })
  if (!hasOwnSettings(node)) {
    const others = ((compAttr.rules ?? []) as FieldRule[]).filter(({ type }) => type !== 'REQUIRED')
    return [...others.map(ruleText('规则')), required('规则', compAttr)]
  }
  const detail = compAttr.customDetail ?? {}
  const rules = (detail.rules ?? []) as FieldRule[]
  const hasRequired = rules.some(({ type }) => type === 'REQUIRED')
  return [...rules.map(ruleText('自定义规则')), ...(hasRequired ? [] : [required('自定义规则', detail)])]
}

interface Option {
  label?: string
  labelI18n?: { zhCn?: string }
  i18nConfig?: { zhCn?: string }
}

/** The labels of a field's options. */
export function optionTexts(node: ComponentNode): TextPlace[] {
  const { options = [], customDetail } = node.compAttr
  const [kind, list]: [string, Option[]] = hasOwnSettings(node)
    ? ['自定义规则-选项', customDetail?.options ?? []]
    : ['选项', options]
  return list.map(option => {
    // A switch with its own settings stores its labels like a data field.
    const isAsField = !hasOwnSettings(node) || (option.labelI18n && !option.i18nConfig)
    const i18nKey = isAsField ? 'labelI18n' : 'i18nConfig'
    return {
      path: `组件-${kind}-${option[i18nKey]?.zhCn || option.label || ''}-选项名称`,
      owner: option,
      key: 'label',
      i18nKey,
    }
  })
}

/** The default text of a text field. */
export const defaultTexts = (node: ComponentNode): TextPlace[] =>
  hasOwnSettings(node)
    ? [{ path: '组件-自定义规则-默认值', owner: node.compAttr.customDetail ?? {}, key: 'defaultValue' }]
    : [
        { path: '组件固定默认值', owner: node.compAttr, key: 'defaultValueForCustom' },
        { path: '组件字段默认值', owner: node.compAttr, key: 'defaultValueForField' },
      ]

export const promptText = ({ compAttr }: ComponentNode): TextPlace => ({
  path: '提示文案',
  owner: compAttr,
  key: 'help',
})
export const helpText = ({ compAttr }: ComponentNode): TextPlace => ({
  path: '说明文本',
  owner: compAttr,
  key: 'helpInfo',
})

const textAt =
  (path: string, key: string) =>
  ({ compAttr }: ComponentNode): TextPlace => ({
    path,
    owner: compAttr,
    key,
  })
const requiredMessage = textAt('字段为空', 'REQUIRED_ERROR')

/** The texts of fields whose value is chosen. They have other keys than those of typed fields. */
export const chosenTextPlaces = (node: ComponentNode): TextPlace[] => [
  textAt('提示文案', 'placeholder')(node),
  textAt('说明文本', 'helpText')(node),
  requiredMessage(node),
]

/** The same for uploads, with the messages for refused files. */
export const uploadTextPlaces = (node: ComponentNode): TextPlace[] => [
  textAt('说明文本', 'helpText')(node),
  requiredMessage(node),
  textAt('超出数量限制', 'MAX_FILE_NUM_LIMIT')(node),
  textAt('类型不符', 'FILE_TYPE_ERROR')(node),
  textAt('超出大小限制', 'MAX_FILE_SIZE_LIMIT')(node),
]
const hasText = (record: unknown, plain: unknown) =>
  typeof record === 'string' ? Boolean(record) : Boolean((record as I18nText | undefined)?.zhCn || plain)

const requiredOf = (node: ComponentNode) => {
  const { compAttr } = node
  return Number(
    (hasOwnSettings(node) ? compAttr.customDetail?.required : undefined) ?? compAttr.required ?? 0,
  )
}

/** Settings that need further data to work, each with whether that is there. */
function settingsOf(node: ComponentNode) {
  const { conditions, customDetail } = node.compAttr
  const isFromDictionary = hasOwnSettings(node) && customDetail?.optionSource === 'OPTION'
  return [
    ['必填条件', requiredOf(node) !== 2 || conditions?.items?.length],
    ['数据字典', !isFromDictionary || customDetail.options?.length],
  ] as const
}

/** A required field needs an error message. If none was ever written, the standard one is used. */
function lacksMessage(node: ComponentNode): boolean {
  const { compAttr, compName } = node
  const settings = (hasOwnSettings(node) ? compAttr.customDetail : compAttr) ?? {}
  const required = requiredOf(node)
  // A switch always has a value. Only conditional requirements can fail.
  if (!required || (required === 1 && compName === compNames.switch)) return false
  const rule =
    hasOwnSettings(node) && (settings.rules as FieldRule[])?.find(({ type }) => type === 'REQUIRED')
  const [record, plain] = rule
    ? [rule.messageI18n, rule.message]
    : [settings.requiredMessageI18n, settings.requiredMessage ?? true]
  return !hasText(record, plain)
}

/** A fixed default must satisfy the rules of the data field. */
function defaultFault({ compAttr, compName }: ComponentNode): string | undefined {
  const { defaultValueSelectType, fieldDetail, rules = [] } = compAttr
  const value = compAttr.defaultValueForCustom ?? (compName === compNames.switch ? false : undefined)
  if (Number(defaultValueSelectType) !== 1) return undefined
  if (isEmpty(value)) return '固定绑定, 默认值不能为空'
  const all = [...(fieldDetail ? readDataField(fieldDetail).rules : []), ...(rules as FieldRule[])]
  return ruleChecker(all.filter(({ type }) => type !== 'REQUIRED'))(value).message || undefined
}

/** Returns the first error that prevents saving a page with this field. It reads only the component. */
function fieldFault(node: ComponentNode): string | undefined {
  const { compAttr, title = '' } = node
  const told = (fault: string | undefined) => fault && `【${getLabelText(compAttr, title)}】${fault}`
  if (lacksMessage(node)) return told('必填提示信息未填写')
  const binding = ['字段绑定', hasOwnSettings(node) || compAttr.field] as const
  return (
    firstMissing(node, []) ??
    (hasOwnSettings(node) ? undefined : told(defaultFault(node))) ??
    firstMissing(node, [binding, ...settingsOf(node)])
  )
}

/** The same for fields whose value is chosen or uploaded, which have another key for their message. */
export function chosenFieldFault(node: ComponentNode): string | undefined {
  const { compAttr } = node
  return firstMissing(node, [
    ['字段绑定', hasOwnSettings(node) || compAttr.field],
    ['字段为空', !requiredOf(node) || hasText(compAttr.REQUIRED_ERRORI18n, compAttr.REQUIRED_ERROR ?? true)],
    ...settingsOf(node),
  ])
}

type Own = Pick<ComponentDefinition, 'title' | 'icon' | 'texts'> & Partial<ComponentDefinition>

/** Builds a field's definition from its differences to other fields. */
export const describeField = ({ fresh, texts, ...own }: Own): ComponentDefinition => ({
  group: '录入组件',
  states: fieldStates,
  events: fieldEvents,
  check: fieldFault,
  ...own,
  fresh: { requiredMessage: '字段未填写', ...fresh },
  texts: node => [titleText(node), ...texts(node)],
})

/** Actions can replace the options of a field. */
const optionsRow: DataRow = {
  code: 'options',
  label: '选项',
  dataType: 'ARRAY',
  children: [
    {
      code: 'item',
      label: '每个选项',
      dataType: 'OBJECT',
      children: [
        { code: 'key', label: '选项值', dataType: 'SHORT_TEXT' },
        { code: 'value', label: '选项名称', dataType: 'SHORT_TEXT' },
      ],
    },
  ],
}

/** The same for fields with options. */
export const describeChoice = (own: Omit<Own, 'texts'>): ComponentDefinition =>
  describeField({
    attributes: [optionsRow],
    ...own,
    texts: node => [promptText(node), helpText(node), ...optionTexts(node), ...ruleTexts(node)],
  })
