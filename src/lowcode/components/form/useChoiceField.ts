import { compNames } from '../../records/nodes'
import { staticI18n } from '../../texts'
import { chosenKeys } from '../../values/choices'
import type { NodeProps } from '../nodeProps'
import { boundOf, optionsOf, promptOf, ruleOf } from './settings'
import { messageOf, typedValue } from './typedValue'
import { useField } from './useField'

/** Fields with options. The value is the keys of the chosen options, joined by ",". */
export function useChoiceField(props: Readonly<NodeProps>) {
  const isSeveral = () => props.compData.compName === compNames.checkbox
  const addsEntries = () =>
    props.compData.client !== 1 &&
    props.compData.compAttr.checkMode === 'select' &&
    Boolean(props.compData.compAttr.addExtraItem)
  const field = useField(props, {
    ...typedValue,
    /** Removes default options that no longer exist. */
    start(compAttr) {
      const start = typedValue.start(compAttr)
      const configured = optionsOf(compAttr)
      return configured.length ? chosenKeys(start, configured, addsEntries()).join() : start
    },
    // Only options that are still offered count.
    faultOf: (value, compAttr, isRequired) =>
      typedValue.faultOf(chosenKeys(value, field.options(), addsEntries()).join(), compAttr, isRequired),
  })
  const chosen = () => chosenKeys(field.value(), field.options(), addsEntries())

  return {
    ...field,
    isSeveral,
    addsEntries,
    chosen,
    choose: (keys: readonly string[]) => field.write(keys.join()),
    prompt: () => promptOf(field.attributes(), staticI18n.choose),
    text() {
      const labels = new Map(field.options().map(({ key, label }) => [key, label]))
      return chosen()
        .map(key => labels.get(key) ?? key)
        .join('，')
    },
    /** Whether all options are visible, not in a list that opens. */
    isTiled: () =>
      props.compData.compName === compNames.radio ||
      (isSeveral() && props.compData.compAttr.checkMode !== 'select'),
    isStacked: () => props.compData.compAttr.layout === 'block',
    /** Returns an error message if `count` options are too many. */
    tooMany(count: number): string | undefined {
      const most = boundOf(field.attributes(), 'MAX_CHOOSE')
      if (!isSeveral() || !most || count <= most) return undefined
      return messageOf(ruleOf(field.attributes(), 'MAX_CHOOSE')!)
    },
  }
}
export type ChoiceField = ReturnType<typeof useChoiceField>
