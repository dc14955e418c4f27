import { linkItems, openByType, type LinkType } from '@/commons/items/businessTypes'
import { openItem } from '@/commons/items/openItem'
import { defineModule, type Callable } from '../types'

export interface ItemLink {
  type: LinkType | `${LinkType}` | number
  id: string
  title?: string
  vm?: unknown
  /** Opened from the member's own activities. */
  meActivity?: boolean
  /** 3: a subject of another platform. */
  subjectType?: number
  url?: string
}

const outsidePaths = ['/resource-auth/', '/subject/out-detail/']

/** Subjects, classes and unknown links may lie on another platform; the other kinds never do. */
function liesOutside({ type, subjectType, url = '' }: ItemLink) {
  if ([1, 3, 4, 6, 7, 12].includes(Number(type))) return false
  return Number(subjectType) === 3 || outsidePaths.some(path => url.includes(path))
}

/** Actions by which any page, and libraries from outside, open a linked item or set a value of the store. */
const links = defineModule({
  state: () => ({}),
  actions: {
    async gotoLinkBybusinessType(_, link: ItemLink): Promise<void> {
      const { type, id, title, vm, meActivity } = link
      if (liesOutside(link)) void openItem('outside', { ...link, subjectType: 3 })
      else void openByType(linkItems, type, { id, title, vm, ...(Number(type) === 3 && { meActivity }) })
    },
    /** The mutation's name is data here, so the registry of names cannot check it. */
    async editMutation({ commit }, { mutation, value }: { mutation: string; value: unknown }): Promise<void> {
      ;(commit as (name: string, value: unknown) => void)(mutation, value)
    },
  },
})
export default links

declare module '../types' {
  interface Actions extends Callable<typeof links.actions> {}
}
