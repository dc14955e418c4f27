/*
 * Wraps usePanel and returns its result together with three groups of form items: head, help and
 * needed. Missing attributes are filled in first, through complete; the computed groups then
 * follow compAttr, so items appear and disappear as the settings change.
 */
import { computed } from 'vue'
import type { FormItemDescriptor } from '../form/formItems'
import { formItemHelpers } from '../form/items'
import { usePanel, type PanelProps } from '../form/usePanel'
import { bindChosen } from './bindChosen'
import { bringOut } from './bringOut'
import { configItems } from './configItems'

/** Shared by the panels of fields whose value is chosen or uploaded. */
export function useChosenPanel(
  props: Readonly<PanelProps>,
  editTypes: FormItemDescriptor['option'] = formItemHelpers.editTypeOptions,
) {
  // complete runs while usePanel is still executing, when panel has no value yet, so it must work
  // with its argument. setValue may read panel, because it runs later, on a field change.
  const panel = usePanel(props, {
    isField: true,
    complete(compAttr) {
      bringOut(props.compData)
      compAttr.helpLayout ??= 'bottom'
      compAttr.typeOfValue ??= compAttr.avatar?.id || compAttr.value ? 'value' : 'none'
    },
    setValue: field => bindChosen(panel.compAttr, field),
  })
  const { compAttr, designed, isCustomDetail } = panel
  const kind = configItems[props.compData.compName]!
  const { ruleType, editType, helpLayout, helpText, required, addConditions } =
    formItemHelpers.sharedFormItems

  const head = computed((): FormItemDescriptor[] => [
    { ...ruleType, hide: designed.designer === 'comp-designer' },
    { compType: 'slot', slotName: 'selectField', hide: isCustomDetail.value },
    ...formItemHelpers.titleFormItems(compAttr.showLabel, compAttr.layoutMode),
    { ...editType, option: editTypes },
    ...formItemHelpers.operatorFormItems(),
  ])
  const help: FormItemDescriptor[] = [
    helpLayout,
    { ...helpText, compAttr: { type: 'textarea', maxlength: 200 } },
  ]
  // With required at 0 both extra items are hidden, at 1 the message shows, at 2 the conditions
  // show too. Number() also accepts a state stored as a string.
  const needed = computed((): FormItemDescriptor[] => [
    required,
    { ...addConditions, hide: Number(compAttr.required) !== 2 },
    {
      compType: 'i18n',
      label: '字段为空',
      field: 'REQUIRED_ERROR',
      hide: !Number(compAttr.required),
    },
  ])
  return { ...panel, kind, head, help, needed }
}
