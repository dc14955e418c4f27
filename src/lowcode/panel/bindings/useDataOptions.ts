/*
 * Combines what the caller supplies with the values of the designed page into one computed list of
 * options.
 */
import { computed } from 'vue'
import { useDesignedPage } from '../designedPage'
import { dataObjectOptions, type DataOption, type Sources, type Wish } from './dataObjects'

/** All values that an editor can refer to. */
export function useDataOptions(read: () => Sources & Wish & { dynamicWays?: number | readonly number[] }) {
  const { page, designer, systemList } = useDesignedPage()
  return computed((): readonly DataOption[] => {
    // Calling read inside the computed makes the list follow reactive values that it reads. The
    // page's own values come after the spread below and override entries of the same name.
    const { leftTypes, setAttr, useType, ...around } = read()
    const { variableConfig, paramList, cacheList } = Object.values(page.settings)[0] ?? {}
    return dataObjectOptions(
      {
        ...around,
        pageInfor: page.pageInfor,
        variableConfig,
        paramList,
        cacheList,
        systemList: designer === 'comp-designer' ? undefined : systemList,
      },
      { leftTypes, setAttr, useType },
    )
  })
}
