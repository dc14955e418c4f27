import { computed } from 'vue'
import type { ComponentNode } from '../../records/nodes'
import { nearestLoopFields } from '../../values/nodes'
import { useDesignedPage } from '../designedPage'
import type { DataField } from './dataObjects'

/** The fields of the record that contains a component, for components in cards or other repeated templates. */
export function useLoopFields(node: ComponentNode) {
  const { page } = useDesignedPage()
  return computed(() => nearestLoopFields(node, page.pageInfor) as DataField[])
}
