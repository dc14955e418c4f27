import { h, type FunctionalComponent } from 'vue'
import { IconType } from './IconType'

/** Text with an optional icon before or after it. */
export const WithIcon: FunctionalComponent<{ icon?: string; position?: string }> = (
  { icon, position },
  { slots },
) => {
  const drawn = icon && h(IconType, { paasIcon: icon })
  return position === 'right' ? [slots.default?.(), drawn] : [drawn, slots.default?.()]
}
WithIcon.props = ['icon', 'position']
