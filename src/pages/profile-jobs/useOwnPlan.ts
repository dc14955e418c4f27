import { positionAPI, type PositionChapter, type PositionSection } from '@/api/position'
import { tell } from '@/commons/feedback/dialogs'
import { putForm } from '@/commons/http/client'
import { openByType, planItems } from '@/commons/items/businessTypes'
import { t } from '@/commons/texts/i18n'
import { useShownAgain } from '@/commons/utils/useShownAgain'
import { useRecord } from '@/components/record/useRecord'
import { checkChapter, checkSection, readPlan, type Plan } from './plan'

export const openSection = ({ businessType, businessId: id, name }: PositionSection) =>
  openByType(planItems, businessType, { id, name })

/** The plan of the member's own position. It is read anew whenever its page is shown again. */
export function useOwnPlan(load: () => Promise<Plan> = () => readPlan()) {
  const plan = useRecord(load)
  useShownAgain(plan.reload)

  /** Opens a section, where the order of the plan allows it. */
  function open(section: PositionSection, chapter: PositionChapter) {
    const { position } = plan.value!
    if (!checkChapter(plan.value!, chapter)) return tell({ title: '', message: t('lkh.197865') })
    if (!checkSection(section.businessId, chapter)) return tell({ title: '', message: t('lkh.202494') })
    const sectionId = section.businessId
    // The member goes on without waiting; only the mark of the last section depends on it.
    putForm(positionAPI.updateLocation, { positionId: position.positionId, sectionId }).catch(error =>
      console.log('last section:', error),
    )
    return openSection(section)
  }

  return { plan, open }
}
