import { t } from '@/commons/texts/i18n'

const levels = [
  'lkh.client.more.sharerLevel1',
  'lkh.client.more.sharerLevel2',
  'lkh.client.more.sharerLevel3',
]

/** How well a member is known for what they write, by `enjoyType`. */
export const sharerLevel = (enjoyType?: number) => t(levels[enjoyType ?? -1] ?? '')
