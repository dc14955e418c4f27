import type { CompAttr } from '../../../records/nodes'
import type { KitTheme } from '../../icons/kitIcons'

/** The settings of a desktop icon. Sizes are stored as entered. */
export interface IconInfo {
  /** "null" means no icon. */
  type?: string
  theme?: KitTheme
  color?: string
  fontSize?: string
  borderWidth?: string
  borderStyle?: string
  borderColor?: string
  borderRadius?: string
}

export const newIcon: IconInfo = { type: 'step-backward', theme: 'outlined', color: '#000', fontSize: '14px' }

/** Missing settings of a stored icon get the defaults of a new one. */
export const lookOf = ({ iconInfo }: CompAttr): IconInfo => (iconInfo ? { ...newIcon, ...iconInfo } : {})

/** Changes an icon's look. With a new type it clears the value set by an event, which would hide the new type. */
export function changeLook(compAttr: CompAttr, change: IconInfo) {
  const before = lookOf(compAttr)
  compAttr.iconInfo = { ...before, ...change }
  if (compAttr.iconInfo.type !== before.type) compAttr.value = ''
}
