import type { ItemKind } from '@/commons/items/openItem'
import { rootVm } from '@/commons/rootView'
import { defineModule, type Callable } from '../types'

/** The page that calls; kept in the payloads because outside libraries send it. */
export type CallingView = unknown

interface Opening {
  vm?: CallingView
  /** The item's name, where the caller knows it. */
  title?: string
}

/** Says honestly that an area is not built yet, and names what was to be opened. */
async function notYet(area: ItemKind, id?: string | number, title?: string): Promise<void> {
  await rootVm.$router.push({ name: 'not-available', query: { area, id, title } })
}

/**
 * Entry actions of areas that are still to be built, by their payloads. Each moves to the module of its area.
 */
const comingAreas = defineModule({
  state: () => ({}),
  actions: {
    research_activity_access: (
      _,
      {
        researchQuestionaryId,
        title,
      }: Opening & { researchQuestionaryId: string; branchId?: string; meActivity?: boolean },
    ) => notYet('survey', researchQuestionaryId, title),
    before_research: (
      _,
      {
        id,
        title,
      }: Opening & {
        id: string
        businessId?: string
        businessIds?: string
        start?: number
        end?: number
        type?: number | 'course'
        sectionId?: string
        status?: number
        classStartTime?: number
        index?: number
      },
    ) => notYet('survey', id, title),
    /** Takes the whole record of the activity or subject, and shows it on its own platform. */
    gotoEexternalActivity: (
      _,
      {
        id,
        title,
      }: Opening & {
        id?: string
        url?: string
        isOutSubject?: 1
        subjectType?: number
        homeConfigId?: string
        [field: string]: unknown
      },
    ) => notYet('outside', id, title),
  },
})
export default comingAreas

declare module '../types' {
  interface Actions extends Callable<typeof comingAreas.actions> {}
}
