import type { FieldRule } from '../records/fieldRules'
import type { CompAttr, ComponentNode } from '../records/nodes'
import { fieldStates, firstMissing, titleText, type ComponentDefinition, type TextPlace } from './definition'

/** What all fields have in common for designers. */
export const fieldDefaults: Partial<CompAttr> = {
  operator: 'show',
  showLabel: true,
  layoutMode: 'vertical',
  titleAlign: 'left',
  editType: 'edit',
  required: 0,
  requiredMessage: '字段未填写',
}
export const fieldEvents = ['change', 'focus', 'blur']

const isOwn = ({ compAttr }: ComponentNode) => compAttr.ruleType === 'customDetail'
const nameOf = ({ messageI18n, message = '' }: FieldRule) =>
  (typeof messageI18n === 'object' && messageI18n.zhCn) || message

const ruleText = (kind: string) => (rule: FieldRule) => ({
  path: `组件-${kind}-${nameOf(rule)}-规则提示信息`,
  owner: rule,
  key: 'message',
})

/** The messages of a field's rules, with that of a required one. */
export function ruleTexts(node: ComponentNode): TextPlace[] {
  const { compAttr } = node
  const required = (kind: string, owner: object): TextPlace => ({
    path: `组件-${kind}-必填-规则提示信息`,
    owner,
    key: 'requiredMessage',
  })
  if (!isOwn(node)) {
    const others = ((compAttr.rules ?? []) as FieldRule[]).filter(({ type }) => type !== 'REQUIRED')
    return [...others.map(ruleText('规则')), required('规则', compAttr)]
  }
  const detail = (compAttr.customDetail ??= {})
  const rules = (detail.rules ?? []) as FieldRule[]
  const hasRequired = rules.some(({ type }) => type === 'REQUIRED')
  return [...rules.map(ruleText('自定义规则')), ...(hasRequired ? [] : [required('自定义规则', detail)])]
}

interface Option {
  label?: string
  labelI18n?: { zhCn?: string }
  i18nConfig?: { zhCn?: string }
}

/** The names of a field's options. */
export function optionTexts(node: ComponentNode): TextPlace[] {
  const { options = [], customDetail } = node.compAttr
  const [kind, list, i18nKey]: [string, Option[], 'i18nConfig' | 'labelI18n'] = isOwn(node)
    ? ['自定义规则-选项', customDetail?.options ?? [], 'i18nConfig']
    : ['选项', options, 'labelI18n']
  return list.map(option => ({
    path: `组件-${kind}-${option[i18nKey]?.zhCn || option.label || ''}-选项名称`,
    owner: option,
    key: 'label',
    i18nKey,
  }))
}

/** The default of a text field, which is a text of its own. */
export const defaultTexts = (node: ComponentNode): TextPlace[] =>
  isOwn(node)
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

/** Fields whose value is chosen keep their texts under names of their own. */
export const chosenTextPlaces = (node: ComponentNode): TextPlace[] => [
  textAt('提示文案', 'placeholder')(node),
  textAt('说明文本', 'helpText')(node),
  requiredMessage(node),
]

/** The same for uploads, with what they say of files that they refuse. */
export const uploadTextPlaces = (node: ComponentNode): TextPlace[] => [
  textAt('说明文本', 'helpText')(node),
  requiredMessage(node),
  textAt('超出数量限制', 'MAX_FILE_NUM_LIMIT')(node),
  textAt('类型不符', 'FILE_TYPE_ERROR')(node),
  textAt('超出大小限制', 'MAX_FILE_SIZE_LIMIT')(node),
]

type Own = Pick<ComponentDefinition, 'title' | 'icon' | 'texts'> & Partial<ComponentDefinition>

/** A field's description from what sets it apart. */
export const describeField = ({ defaults, texts, ...own }: Own): ComponentDefinition => ({
  group: '录入组件',
  states: fieldStates,
  events: fieldEvents,
  check: node => firstMissing(node, []),
  ...own,
  defaults: { ...fieldDefaults, ...defaults },
  texts: node => [titleText(node), ...texts(node)],
})
