import { computed } from 'vue'
import { compNames } from '../../records/nodes'
import { repeatedAround } from '../../values/nodes'
import { useDesignedPage } from '../designedPage'
import type { Sources } from './dataObjects'

/** The fields of the record that contains a component, if actions can write them. That is possible only in stages. */
export function useStageRecord(read: () => Sources) {
  const { page } = useDesignedPage()
  return computed(() => {
    const { currentCompUid, partVariable } = read()
    const around = currentCompUid && repeatedAround(currentCompUid, page.pageInfor)
    return around && around.compName === compNames.stage ? partVariable : undefined
  })
}
