import type { BlockRecord, BlockSettings } from './records'

/** Blocks were once told apart by two codes. What the first one named, by its present name. */
const names: Record<string, string> = {
  AppBanner: 'AppBigBanner',
  AppNavigation: 'AppQuickNav',
  AppTeacher: 'AppLecturer',
  AppInformation: 'AppNews',
}

/** What the second code makes of a block. */
const codes: Record<string, string> = {
  layout: 'AppCustom',
  newest: 'AppNewest',
  hottest: 'AppHottest',
  'rank-question': 'AppPopularPosts',
  'rank-topic': 'AppPopulartTopic',
  'rank-knowledge': 'AppPopularKnowledge',
}

const customStyles: Record<string, string> = { 1: '1', 3: '2', 5: '4' }
const newestStyles: Record<string, string> = { 1: '1', 3: '2', 2: '3' }

const ranked = ({ dataRange, dataSource, name }: BlockSettings) => ({
  dataRange: Number(dataRange ?? 0),
  dataSource: Number(dataSource ?? 0),
  configRanking: 10,
  showComponentName: true,
  name,
})
const popular = (settings: BlockSettings) => ({ ...ranked(settings), style: 1 })
const study = (settings: BlockSettings) => ({
  ...ranked(settings),
  dataType: '1',
  showType: true,
  type: settings.type || '0',
  typeOption: {
    value: ['0'],
    options: [
      { value: '0', label: '课程' },
      { value: '2', label: '专题' },
    ],
  },
})

/** What today's blocks expect of the settings, by their name. */
const rewritten: Record<string, (settings: BlockSettings) => BlockSettings> = {
  AppCustom: ({ style }) => ({
    style: customStyles[style] ?? '1',
    showComponentName: true,
    showMore: true,
    moreName: '查看全部',
  }),
  AppPopularPosts: popular,
  AppPopulartTopic: popular,
  AppPopularKnowledge: popular,
  AppNewest: settings => ({ ...study(settings), style: newestStyles[settings.style] ?? '' }),
  AppHottest: settings => ({ ...study(settings), style: settings.style }),
}

const randomKey = () => {
  const digits = String(Math.floor(Math.random() * 100_000)).padStart(5, '0')
  return Number(`${digits}${Date.now()}`).toString(36)
}

/** A block of the old format as today's blocks are; one of the present format stays as it is. */
export function ofToday(block: BlockRecord): BlockRecord {
  if (block.compAttr) return block
  const settings = { ...block.extraParam }
  const found = { ...block, key: randomKey(), client: 2, extraParam: settings }
  if (!block.secondCode) return found
  const name = names[block.name ?? ''] ?? block.name
  const today = codes[String(block.secondCode)] ?? name
  if (today !== name) Object.assign(found, { oldName: name })
  found.name = today
  found.extraParam = { ...settings, ...rewritten[today ?? '']?.(settings) }
  return found
}
