/*
 * Turns the entries of a menu block into texts that can be read and renamed. Reading uses the
 * entry as it was when the list was built. Writing starts from the block's current settings and
 * hands `configure` the complete settings with a rebuilt list of entries.
 */
import type { BlockRecord, BlockSettings } from '@/engine/layout/records'
import { isMenu, type MenuEntry } from '@/lowcode/components/layout/container-canvas/menuEntries'
import type { ListedText } from '@/lowcode/panel/texts/textList'
import type { I18nText } from '@/lowcode/records/i18nText'
import { settingsOf } from './gridBlock'

/** Older pages store the entries under another key. */
export const entriesKey = (settings: BlockSettings) => (settings.menuData ? 'menuData' : 'menuList')

export const readName = ({ name = '', i18nKey }: MenuEntry): I18nText => ({ zhCn: name, i18nKey })

/**
 * Returns new entry objects and leaves the given ones unchanged. The key is compared at each
 * depth, so entries that share a key are renamed together.
 */
const renamed = (entries: readonly MenuEntry[], key: string, { zhCn, i18nKey }: I18nText): MenuEntry[] =>
  entries.map(entry => ({
    ...entry,
    ...(entry.key === key && { name: zhCn, i18nKey: i18nKey ?? undefined }),
    ...(entry.children && { children: renamed(entry.children, key, { zhCn, i18nKey }) }),
  }))

/** The names of a menu's entries. `configure` saves the changed settings of the block. */
export function menuTexts(
  record: BlockRecord,
  configure: (settings: BlockSettings) => void,
): Omit<ListedText, 'uid'>[] {
  if (!isMenu(record)) return []
  const entries = (): MenuEntry[] => settingsOf(record)[entriesKey(settingsOf(record))] ?? []
  // Lists two levels, the entries and their direct children.
  const all = entries().flatMap(entry => [entry, ...(entry.children ?? [])])
  return all.map(entry => ({
    path: `【${record.label}】条目`,
    read: () => readName(entry),
    write(text) {
      const settings = settingsOf(record)
      // The entries are fetched again, so names saved by earlier writes are not lost.
      configure({ ...settings, [entriesKey(settings)]: renamed(entries(), entry.key, text) })
    },
  }))
}
