/*
 * Reuses the app icon's description, but new icons start with `newIcon`.
 */
import appIcon from '../app-icon/definition'
import type { ComponentDefinition } from '../../definition'
import { newIcon } from './iconInfo'

export default { ...appIcon, fresh: { iconInfo: newIcon } } satisfies ComponentDefinition
