import { linkItems, openByType, type LinkType } from '@/commons/items/businessTypes'
import { openItem } from '@/commons/items/openItem'
import { defineModule, type Callable } from '../types'

export interface ItemLink {
  type: LinkType | `${LinkType}` | number
  id: string
  title?: string
  vm?: unknown
  /** Whether it is opened from the member's own activities. */
  meActivity?: boolean
  /** 3 means a subject of another platform. */
  subjectType?: number
  url?: string
}

const outsidePaths = ['/resource-auth/', '/subject/out-detail/']

/** Only subjects, classes and unknown links can be on another platform. */
function liesOutside({ type, subjectType, url = '' }: ItemLink) {
  if ([1, 3, 4, 6, 7, 12].includes(Number(type))) return false
  return Number(subjectType) === 3 || outsidePaths.some(path => url.includes(path))
}

/** Actions for any page and for external libraries: they open a linked item or set a value of the store. */
const links = defineModule({
  state: () => ({}),
  actions: {
    async gotoLinkBybusinessType(_, link: ItemLink): Promise<void> {
      const { type, id, title, vm, meActivity } = link
      if (liesOutside(link)) void openItem('outside', { ...link, subjectType: 3 })
      else void openByType(linkItems, type, { id, title, vm, ...(Number(type) === 3 && { meActivity }) })
    },
    /** The mutation's name is only known at run time, so it has no type. */
    async editMutation({ commit }, { mutation, value }: { mutation: string; value: unknown }): Promise<void> {
      ;(commit as (name: string, value: unknown) => void)(mutation, value)
    },
  },
})
export default links

declare module '../types' {
  interface Actions extends Callable<typeof links.actions> {}
}
