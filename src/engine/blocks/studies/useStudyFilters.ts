import { computed, ref, type Ref } from 'vue'
import { canvasAPI, type BusinessHomeConfig } from '@/api/canvas'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { t } from '@/commons/texts/i18n'
import { paramsOf } from '@/components/filter/bar/barFilter'
import { useCategoryFilter } from '@/components/filter/bar/useCategoryFilter'
import { useTopicFilter } from '@/components/filter/bar/useTopicFilter'
import type { BlockSettings } from '../../layout/records'
import { orderChoices, useEntries, usualOrder, type SortRules } from '../../lists/orders'
import { useSiteCategories } from '../../lists/useSiteCategories'
import { useSite } from '../../site'

const sortFields: Record<string, string> = { 0: 'lkh.107389', 1: 'lkh.107390', 2: 'lkh.107658' }
/** The `type` of a home that uses the company's catalogue. */
const companyCatalogue = 2
/** The choice that shows items for card members alone. */
const membersOnly = '4'

/** What a list of courses and subjects is filtered by, as its administrators allow, and what it asks for. */
export function useStudyFilters(params: BlockSettings, kinds: Ref<string[]>, preview?: boolean) {
  const site = useSite()
  const sortRules: SortRules = params.sortRules ?? {}
  const offered = (sortRules.value ?? []).filter(value => value in sortFields)
  const order = useEntries(
    'order',
    () =>
      orderChoices(
        offered.map(value => ({ value, name: t(sortFields[value]!) })),
        (orderBy, isAscending) => ({ orderBy, order: isAscending ? 1 : 2 }),
      ),
    { start: usualOrder },
  )
  const topic = useTopicFilter({
    title: 'lkh.103366',
    withDisabled: Boolean(params.switchShowDisabledTag),
  })

  /** The company's catalogue by organisation, or one of the sub-site's own: its home says which. */
  const usesCompanyCatalogue = ref(false)
  const company = useCategoryFilter()
  const own = useSiteCategories('categoryId', params.checkedCatalog?.id)
  const catalogue = computed(() => (usesCompanyCatalogue.value ? company : own))
  const filters = computed(() => [
    ...(params.switchCatalog ? [catalogue.value.filter] : []),
    topic,
    ...(offered.length ? [order] : []),
  ])
  /** Layouts that do not know the switch have it too. */
  const offersMembers =
    !sortRules.options?.some(({ value }) => value === membersOnly) ||
    Boolean(sortRules.value?.includes(membersOnly))
  const isForMembers = ref(false)

  async function readCatalogueType() {
    const path = pathWith(canvasAPI.homebusinessConUrl, { id: site.id })
    const { body } = await request<BusinessHomeConfig>(path, { isCache: true })
    usesCompanyCatalogue.value = body.type === companyCatalogue
  }
  const isReady =
    preview || !site.id
      ? Promise.resolve()
      : readCatalogueType().catch(error => console.log('catalogue of the sub-site:', error))

  const query = computed(() => {
    const { companyId, ...chosen } = paramsOf(filters.value)
    return {
      type: kinds.value.length === 1 ? kinds.value[0] : 0,
      homeConfigId: site.id,
      publishClient: 2,
      payTypes: isForMembers.value ? '3' : undefined,
      knowledgePaymentEnable: true,
      order: 2,
      orderBy: 0,
      organizationId: companyId ?? '',
      ...chosen,
    }
  })

  return { filters, catalogue, offersMembers, isForMembers, query, isReady }
}
