/*
 * Builds a map from component codes to asynchronous Vue components. The codes in `siteBlocks` all
 * lead to one shared component, while the other entries have a component of their own. Creating
 * the map imports no view, since Vue runs a loader when its component is first rendered.
 */
import { defineAsyncComponent, type Component } from 'vue'

/**
 * Defined once outside the map, so that sixteen codes share one component and one load.
 */
const siteBlock = defineAsyncComponent(() => import('./blocks/home/SiteBlock.vue'))
/**
 * A `Map` compares keys exactly, so the spelling has to match the layouts: `oldFormat.ts` also
 * writes `AppPopulartTopic`.
 */
const siteBlocks = [
  'AppBigBanner',
  'AppSmallBanner',
  'AppQuickNav',
  'AppNews',
  'AppLecturer',
  'AppBranch',
  'AppGuessYouLike',
  'AppNewest',
  'AppHottest',
  'AppCustom',
  'AppPopularKnowledge',
  'AppPopulartTopic',
  'AppPopularPosts',
  'AppKnowledgeEnjoy',
  'AppKnowledgeContent',
  'AppKnowledgeCircle',
]

/** What draws a block, by its component code. Each comes with the first layout that names it. */
export const cubePath = new Map<string, Component>([
  ...siteBlocks.map((code): [string, Component] => [code, siteBlock]),
  ['ActivityPanel', defineAsyncComponent(() => import('./blocks/activities/ActivityPanel.vue'))],
  ['StudyListPage', defineAsyncComponent(() => import('./blocks/studies/StudyListPage.vue'))],
  ['KnowledgeListBlock', defineAsyncComponent(() => import('./blocks/other/KnowledgeListBlock.vue'))],
  ['AppRecommend', defineAsyncComponent(() => import('./blocks/recommend/AppRecommend.vue'))],
  [
    'APPPostLearningBanner',
    defineAsyncComponent(() => import('./blocks/recommend/APPPostLearningBanner.vue')),
  ],
  ['LiveScheduleBlock', defineAsyncComponent(() => import('./blocks/other/LiveScheduleBlock.vue'))],
  ['PositionChannelBlock', defineAsyncComponent(() => import('./blocks/positions/PositionChannelBlock.vue'))],
  ['AppStudyApplicationConfig', defineAsyncComponent(() => import('./blocks/other/ShortcutBlock.vue'))],
  ['AppDemo', defineAsyncComponent(() => import('./blocks/other/AppDemo.vue'))],
])
