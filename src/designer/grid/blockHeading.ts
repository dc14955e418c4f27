import { offeredPanel } from '@/engine/center/offeredPanels'
import type { BlockSettings } from '@/engine/layout/records'
import type { ListedText } from '@/lowcode/panel/texts/textList'
import type { I18nText } from '@/lowcode/records/i18nText'
import { settingsOf, type GridBlock } from './gridBlock'
import { menuTexts } from './menuTexts'

/** The title of a block. Before it has a dictionary entry, the plain text is stored in its place. */
export function readHeading(name: string | undefined, settings: BlockSettings): I18nText {
  const heading = offeredPanel(name)?.heading
  const zhCn = String((heading && settings[heading.field]) ?? '')
  const i18nKey = heading && settings.i18n?.[heading.slot]
  return { zhCn, i18nKey: i18nKey === zhCn ? '' : i18nKey }
}

/** The block's settings with a new title. */
export function withHeading(name: string | undefined, settings: BlockSettings, { zhCn, i18nKey }: I18nText) {
  const heading = offeredPanel(name)?.heading
  if (!heading) return settings
  return {
    ...settings,
    [heading.field]: zhCn,
    i18n: { ...settings.i18n, [heading.slot]: i18nKey || zhCn },
  }
}

/** The titles and menu entries of all blocks, for the list of the page's texts. */
export const blockTexts = (
  blocks: readonly GridBlock[],
  configure: (settings: BlockSettings) => void,
): ListedText[] =>
  blocks.flatMap(({ i, record }) => {
    const { title, heading } = offeredPanel(record.name) ?? {}
    const titles = heading && {
      path: `【${title}】标题`,
      read: () => readHeading(record.name, settingsOf(record)),
      write: (text: I18nText) => configure(withHeading(record.name, settingsOf(record), text)),
    }
    return [...(titles ? [titles] : []), ...menuTexts(record, configure)].map(text => ({ ...text, uid: i }))
  })
