import { fromJson } from '@/commons/device/fromJson'
import type { ActionModel } from '../records/actions'

/** The events of a component. They may be stored as JSON text. */
export const modelOf = (model: ActionModel | string | undefined): ActionModel =>
  typeof model === 'string' ? fromJson<ActionModel>(model, {}) : (model ?? {})
