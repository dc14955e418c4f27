/*
 * Stores a switch as text and reads it back through isOn, which also decides comparison and the
 * label, so other stored forms that isOn accepts work too.
 */
import { isOn } from '../../values/isOn'
import type { NodeProps } from '../nodeProps'
import { defaultOf, optionsOf, typeSettingsOf } from './settings'
import { typedValue } from './typedValue'
import { useField } from './useField'

/** Yes or no, stored as the texts "true" and "false". */
export function useSwitchField(props: Readonly<NodeProps>) {
  const field = useField(props, {
    ...typedValue,
    // Gives "true" or "false" and never undefined, so the field has a start value even without a
    // configured default.
    start: compAttr => String(isOn(defaultOf(compAttr))),
    // Everything that isOn rejects compares as the same empty text, so going from one such value
    // to another is no change.
    comparable: value => (isOn(value) ? 'true' : ''),
  })
  const tickLook = 3
  return {
    ...field,
    isOn: () => isOn(field.value()),
    turn: (on: unknown) => field.write(String(Boolean(on))),
    isTick: () => field.attributes().styleConfig?.styleSwitch?.value === tickLook,
    /** On older pages only the data field has the labels. */
    text() {
      const { uid } = field.attributes()
      const ofField = optionsOf({ uid, options: typeSettingsOf(field.attributes()).options })
      // Options match by what isOn makes of their key, not by its exact text. The field's own
      // options come first, so they win over those of the data field.
      const text = [...field.options(), ...ofField].find(({ key }) => isOn(key) === isOn(field.value()))
      return text?.label ?? (isOn(field.value()) ? '✓' : '✗')
    },
  }
}
