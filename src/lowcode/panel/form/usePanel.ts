import { computed, ref } from 'vue'
import type { StoredField } from '../../records/dataFields'
import type { CompAttr, ComponentNode } from '../../records/nodes'
import { getLabelText } from '../../texts'
import { useDesignedPage, type Check } from '../designedPage'
import { tellDesigner } from '../words'
import type { FormRules } from './formItems'

/** What the host gives to every panel. */
export interface PanelProps {
  /** The component, as the page under design holds it: whatever is written into it is drawn at once. */
  compData: ComponentNode
  /** The fields of the bound data object. */
  fields?: readonly StoredField[]
  compType?: string
}

interface PanelOptions {
  /** The component stores a value, and its settings come from a data field or are its own. */
  isField?: boolean
  /** Adds what the component lacks, whenever its panel opens. It makes no unsaved change. */
  complete?: (compAttr: CompAttr) => void
  /** Takes over what a chosen data field says. */
  setValue?: (field: StoredField) => void
  /** Only where the component has no definition with a check, as in outside libraries. */
  check?: Check
}

const longestTitle = 20

/** A title has no blanks and is short. */
function tidyTitle(compAttr: Partial<CompAttr>, title: string): string | undefined {
  const isLong = title.length > longestTitle
  const tidy = isLong ? title.slice(0, longestTitle) : title.replace(/\s/g, '')
  if (compAttr.labelI18n && compAttr.labelI18n.zhCn !== tidy)
    compAttr.labelI18n = { ...compAttr.labelI18n, zhCn: tidy }
  compAttr.label = tidy
  return isLong ? `最多输入${longestTitle}字符` : undefined
}

const titleRules: FormRules[string] = [
  { required: true, message: '组件标题不能为空', trigger: 'blur' },
  { trigger: 'blur', validator: (title: string, compAttr) => tidyTitle(compAttr, title) },
]

/** What the panels of components have in common. A panel lives while its component is selected. */
export function usePanel(
  props: Readonly<PanelProps>,
  { isField, complete, setValue, check }: PanelOptions = {},
) {
  const designed = useDesignedPage()
  const { compAttr } = props.compData
  designed.quietly(() => {
    if (isField) compAttr.ruleType ??= designed.designer === 'page-designer' ? 'fieldDetail' : 'customDetail'
    complete?.(compAttr)
  })
  if (check) designed.addValidator(check, compAttr)

  const setRulesVisible = ref(false)

  return {
    designed,
    compAttr,
    baseRules: { label: titleRules } as FormRules,
    isCustomDetail: computed(() => compAttr.ruleType === 'customDetail'),
    hasField: computed(() => Boolean(compAttr.field)),
    isRequired: computed(() => Boolean(compAttr.required)),
    /** The component's name in messages. */
    title: computed(() => getLabelText(compAttr, props.compData.title)),
    handleFieldChange({ newCode, data }: { newCode: string; data?: StoredField }) {
      compAttr.field = newCode
      compAttr.fieldDetail = data ?? props.fields?.find(({ code }) => code === newCode)
      if (compAttr.fieldDetail) setValue?.(compAttr.fieldDetail)
    },
    setRulesVisible,
    clickAddConditions: () => (setRulesVisible.value = true),
    /** Tells the first thing that is wrong. */
    checkErrorRules(list: readonly { errorRule: unknown; message: string }[]) {
      const wrong = list.find(({ errorRule }) => errorRule)
      if (wrong) tellDesigner(wrong.message, 'error')
      return Boolean(wrong)
    },
  }
}
