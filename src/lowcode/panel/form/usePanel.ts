import { computed, ref } from 'vue'
import type { StoredField } from '../../records/dataFields'
import type { CompAttr, ComponentNode } from '../../records/nodes'
import { getLabelText } from '../../texts'
import { useDesignedPage, type Check } from '../designedPage'
import { tellDesigner } from '../words'
import type { FormRules } from './formItems'

/** The props of every panel. */
export interface PanelProps {
  /** The component in the designer. Changes to it are visible at once. */
  compData: ComponentNode
  /** The fields of the bound data object. */
  fields?: readonly StoredField[]
  compType?: string
}

interface PanelOptions {
  /** The component stores a value. Its settings come from a data field or are its own. */
  isField?: boolean
  /** Adds missing attributes when the panel opens. This does not mark the page as unsaved. */
  complete?: (compAttr: CompAttr) => void
  /** Copies the settings of a selected data field. */
  setValue?: (field: StoredField) => void
  /** Only for components without a `check` in their definition, such as those of outside libraries. */
  check?: Check
}

const longestTitle = 20

/** Removes spaces from a title and limits its length. */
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

/** The base of all component panels. A panel exists while its component is selected. */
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
    /** The component's name, for messages. */
    title: computed(() => getLabelText(compAttr, props.compData.title)),
    handleFieldChange({ newCode, data }: { newCode: string; data?: StoredField }) {
      compAttr.field = newCode
      compAttr.fieldDetail = data ?? props.fields?.find(({ code }) => code === newCode)
      if (compAttr.fieldDetail) setValue?.(compAttr.fieldDetail)
    },
    setRulesVisible,
    clickAddConditions: () => (setRulesVisible.value = true),
    /** Shows the first error, if any. */
    checkErrorRules(list: readonly { errorRule: unknown; message: string }[]) {
      const wrong = list.find(({ errorRule }) => errorRule)
      if (wrong) tellDesigner(wrong.message, 'error')
      return Boolean(wrong)
    },
  }
}
