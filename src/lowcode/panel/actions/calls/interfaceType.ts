/*
 * Changes type 3 to 4 if the stored source data names an invoker with scopeType 1, and returns any
 * other interface as it came.
 */
import { fromJson } from '@/commons/device/fromJson'
import type { InterfaceInfo } from '../../../records/params'

interface Source {
  category?: { service?: { invoker?: { scopeType?: number } } }
}

/** Interfaces whose responses have no `code` need a separate type. */
export function dealWithInterfaceType(info: InterfaceInfo): InterfaceInfo {
  if (Number(info.type) !== 3 || !info.apiSource?.data) return info
  const { category } = fromJson<Source>(info.apiSource.data, {})
  return category?.service?.invoker?.scopeType === 1 ? { ...info, type: 4 } : info
}
