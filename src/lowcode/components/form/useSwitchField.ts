import { isOn } from '../../values/isOn'
import type { NodeProps } from '../nodeProps'
import { defaultOf } from './settings'
import { typedValue } from './typedValue'
import { useField } from './useField'

/** Yes or no, kept as the texts "true" and "false". */
export function useSwitchField(props: Readonly<NodeProps>) {
  const field = useField(props, {
    ...typedValue,
    start: compAttr => String(isOn(defaultOf(compAttr))),
    comparable: value => (isOn(value) ? 'true' : ''),
  })
  const tickLook = 3
  return {
    ...field,
    isOn: () => isOn(field.value()),
    turn: (on: unknown) => field.write(String(Boolean(on))),
    isTick: () => field.attributes().styleConfig?.styleSwitch?.value === tickLook,
    text: () =>
      field.options().find(({ key }) => isOn(key) === isOn(field.value()))?.label ??
      (isOn(field.value()) ? '✓' : '✗'),
  }
}
