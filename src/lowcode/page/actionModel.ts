import { fromJson } from '@/commons/device/fromJson'
import type { ActionModel } from '../records/actions'

/** The events of a component, which may lie in the configuration as JSON text. */
export const modelOf = (model: ActionModel | string | undefined): ActionModel =>
  typeof model === 'string' ? fromJson<ActionModel>(model, {}) : (model ?? {})
