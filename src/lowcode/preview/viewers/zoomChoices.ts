import type { I18nText } from '../../records/i18nText'
import { previewTexts } from '../texts'

const factors = ['0.5', '0.75', '1', '1.25', '1.5', '2']

/** The zoom levels of a document. The last ones depend on the size of its page. */
export const zoomChoices: readonly { value: string; label?: I18nText }[] = [
  ...factors.map(value => ({ value })),
  { value: 'page-actual', label: previewTexts.originalSize },
  { value: 'page-fit', label: previewTexts.suitableForThePage },
  { value: 'page-width', label: previewTexts.suitableForPageSize },
]

/** The next smaller level. After a level that depends on the page, it is the smallest one. */
export const smallerThan = (scale: string) => factors[factors.indexOf(scale) - 1] ?? factors[0]!

/** The next level above the current scale. */
export const largerThan = (drawn: number) =>
  factors.find(factor => Number(factor) > drawn + 0.01) ?? factors.at(-1)!
