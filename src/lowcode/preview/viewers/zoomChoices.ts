import type { I18nText } from '../../records/i18nText'
import { previewTexts } from '../texts'

const factors = ['0.5', '0.75', '1', '1.25', '1.5', '2']

/** Scales that a document offers; the last ones follow its page. */
export const zoomChoices: readonly { value: string; label?: I18nText }[] = [
  ...factors.map(value => ({ value })),
  { value: 'page-actual', label: previewTexts.originalSize },
  { value: 'page-fit', label: previewTexts.suitableForThePage },
  { value: 'page-width', label: previewTexts.suitableForPageSize },
]

/** One step down. From a scale that follows the page it goes to the smallest. */
export const smallerThan = (scale: string) => factors[factors.indexOf(scale) - 1] ?? factors[0]!

/** The next step above what is drawn now. */
export const largerThan = (drawn: number) =>
  factors.find(factor => Number(factor) > drawn + 0.01) ?? factors.at(-1)!
