/*
 * Builds the filter groups of the learner's lists. Each group begins with an entry for all, whose
 * empty value is also the one chosen at first. The groups are made by functions, so texts are
 * translated at each call and no two callers share an object.
 */
import { t } from '@/commons/texts/i18n'
import type { Filter } from '@/components/filter/filters'

const filter = (title: string, paramName: string, options: [value: number | '', text: string][]): Filter => ({
  title: t(title),
  paramName,
  filterValue: '',
  items: [
    { name: t('lkh.105209'), value: '', isShowAll: true },
    ...options.map(([value, text]) => ({ name: t(text), value })),
  ],
})

/** How far a course or subject is. */
export const studyFilters = () => [
  filter('lkh.client.growth.state', 'finishStatus', [
    [1, 'lkh.common.property.state.06'],
    [2, 'lkh.common.property.state.07'],
  ]),
]

export const activityFilters = () => [
  filter('lkh.client.growth.kind', 'businessType', [
    [1, 'lkh.105054'],
    [3, 'lkh.105051'],
    [4, 'lkh.105076'],
    [5, 'lkh.105059'],
  ]),
  filter('lkh.client.growth.state', 'status', [
    [1, 'lkh.105058'],
    [2, 'lkh.105061'],
    [3, 'lkh.105074'],
  ]),
]
