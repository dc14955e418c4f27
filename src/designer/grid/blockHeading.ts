import { offeredPanel } from '@/engine/center/offeredPanels'
import type { BlockSettings } from '@/engine/layout/records'
import type { ListedText } from '@/lowcode/panel/texts/textList'
import type { I18nText } from '@/lowcode/records/i18nText'
import { settingsOf, type GridBlock } from './gridBlock'
import { menuTexts } from './menuTexts'

/** The title of a block. Until the dictionary has it, its slot holds the plain words. */
export function readHeading(name: string | undefined, settings: BlockSettings): I18nText {
  const heading = offeredPanel(name)?.heading
  const zhCn = String((heading && settings[heading.field]) ?? '')
  const i18nKey = heading && settings.i18n?.[heading.slot]
  return { zhCn, i18nKey: i18nKey === zhCn ? '' : i18nKey }
}

/** The settings that hold another title. */
export function withHeading(name: string | undefined, settings: BlockSettings, { zhCn, i18nKey }: I18nText) {
  const heading = offeredPanel(name)?.heading
  if (!heading) return settings
  return {
    ...settings,
    [heading.field]: zhCn,
    i18n: { ...settings.i18n, [heading.slot]: i18nKey || zhCn },
  }
}

/** The titles of all blocks and the entries of their menus, as the list of a page's texts has them. */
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
