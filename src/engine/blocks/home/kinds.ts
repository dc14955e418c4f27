/*
 * Ties the names of layout blocks to the component that draws them, the loader that fetches their
 * items and a function that turns their settings into fields of a `HomeBlock`. The loaders read
 * those fields, such as `size`, `orderBy` and `dataRange`, so what is converted here and what
 * `loads` expects have to stay in step. Names that share a component differ in module code, loader
 * or settings.
 */
import { markRaw, type Component } from 'vue'
import type { HomeBlock } from '@/api/home'
import BannerBlock from '@/components/blocks/home/BannerBlock.vue'
import BranchBlock from '@/components/blocks/home/BranchBlock.vue'
import CommunityBlock from '@/components/blocks/home/CommunityBlock.vue'
import GuessYouLike from '@/components/blocks/home/GuessYouLike.vue'
import HotBlock from '@/components/blocks/home/HotBlock.vue'
import LayoutBlock from '@/components/blocks/home/LayoutBlock.vue'
import LecturerBlock from '@/components/blocks/home/LecturerBlock.vue'
import NavigationBlock from '@/components/blocks/home/NavigationBlock.vue'
import NewsBlock from '@/components/blocks/home/NewsBlock.vue'
import StudyBlock from '@/components/blocks/home/StudyBlock.vue'
import type { BlockSettings } from '../../layout/records'
import { loads, type Load } from './loads'

/** A block of the fixed home page, as a layout names it. */
interface Kind {
  view: Component
  load: Load
  /** What the fixed home page calls it, and how its settings are called there. */
  as: (settings: BlockSettings) => Partial<HomeBlock>
}

/**
 * `markRaw` keeps Vue from making the component reactive when an entry gets into reactive state,
 * which would cost time and raise a warning. The converted settings are spread after `moduleCode`,
 * so one among them would win.
 */
const kind = (
  view: Component,
  moduleCode: string,
  load: Load,
  as: (settings: BlockSettings) => Partial<HomeBlock> = () => ({}),
): Kind => ({ view: markRaw(view), load, as: settings => ({ moduleCode, ...as(settings) }) })

/**
 * A `configRanking` that is missing, 0 or not a number gives the default: '8' gives 8, '' gives
 * `size`. An unset `dataSource` stays undefined, because `ranking` treats 0 as a choice of its
 * own.
 */
const ranked = (regionCode: string, size: number) => (settings: BlockSettings) => ({
  regionCode,
  size: Number(settings.configRanking) || size,
  dataRange: Number(settings.dataRange) || 0,
  dataSource: settings.dataSource === undefined ? undefined : Number(settings.dataSource),
})
/**
 * The entries below pass 2 for the newest and 1 for the hottest; `study` sends the `dataRange` for
 * 1 alone.
 */
const studied =
  (orderBy: number) =>
  ({ style, type, dataRange }: BlockSettings) => ({
    orderBy,
    componentsStyle: String(style || 1),
    type: type ? String(type) : undefined,
    dataRange: Number(dataRange) || 0,
    companyType: 2,
  })
/**
 * Styles without an entry become 'layout-1' in `AppCustom`. Its loader reads the resulting
 * `appStyle`: 'layout-2' shows five items, the others four.
 */
const customStyles: Record<string, string> = { 2: 'layout-2', 4: 'layout-3' }
const layout = ({ style, regionCode }: BlockSettings) => ({
  componentsStyle: style === 2 || style === '2' ? 'layout-2' : 'layout-1',
  regionCode,
})

export const kinds: Record<string, Kind> = {
  AppBigBanner: kind(BannerBlock, 'big-banner', loads.adverts),
  AppSmallBanner: kind(BannerBlock, 'small-banner', loads.adverts),
  AppQuickNav: kind(NavigationBlock, 'quick-nav', loads.navigation, ({ regionCode }) => ({ regionCode })),
  AppNews: kind(NewsBlock, 'news', loads.news, ({ style, size }) => ({
    appStyle: `app-news-${style || 1}`,
    size: Number(size) || 4,
  })),
  AppLecturer: kind(LecturerBlock, 'lecturer', loads.lecturers, () => ({ size: 5 })),
  AppBranch: kind(BranchBlock, 'branch', loads.branches, ({ style }) => ({
    appStyle: `layout-${style || 1}`,
  })),
  AppGuessYouLike: kind(GuessYouLike, 'guess-you-like', loads.guesses),
  AppNewest: kind(StudyBlock, 'newest', loads.study, studied(2)),
  AppHottest: kind(StudyBlock, 'hottest', loads.study, studied(1)),
  AppCustom: kind(LayoutBlock, 'layout', loads.custom, ({ style }) => ({
    appStyle: customStyles[style] ?? 'layout-1',
    componentsStyle: String(style ?? ''),
  })),
  AppPopularKnowledge: kind(HotBlock, 'hot', loads.documents, ranked('rank-knowledge', 3)),
  AppPopulartTopic: kind(HotBlock, 'hot', loads.topics, ranked('rank-topic', 10)),
  AppPopularPosts: kind(HotBlock, 'hot', loads.questions, ranked('rank-question', 5)),
  AppKnowledgeEnjoy: kind(CommunityBlock, 'knowledge-enjoy', loads.sharers, layout),
  AppKnowledgeContent: kind(CommunityBlock, 'knowledge-content', loads.articles, layout),
  AppKnowledgeCircle: kind(CommunityBlock, 'knowledge-circle', loads.circles, layout),
}
