import { t } from '@/commons/texts/i18n'

/** Which tabs the full search shows for a scope, and under which titles. */
export function searchTitles(
  type: string,
  title: string,
  range: Record<string, string>,
): Record<string, string> {
  const fixed: Record<string, Record<string, string>> = {
    subject: { special: title },
    research: { activity: title },
    match: { competition: title },
    ask: {
      question: t('lkh.105086'),
      article: t('lkh.105086'),
      topic: t('lkh.105179'),
      expert: t('lkh.105102'),
    },
  }
  return fixed[type] ?? (Object.keys(range).length ? { ...range } : { [type]: title })
}
