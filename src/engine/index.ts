/*
 * Fills `cubePath` with the components for block codes as a side effect of being imported, and
 * passes `CubeView` on to importers. Three sources go in one after another: the site codes, the
 * table `blocks`, and the pairs from `panelCodes`.
 */
import type { Component } from 'vue'
import { lazyView } from '@/components/lazyView'
import { panelCodes } from './center/panels'
import { cubePath } from '@/components/blocks/cubePath'
import { siteBlocks } from './siteBlocks'

/**
 * Created once, so that all codes in `siteBlocks` get the same component.
 */
const siteBlock = lazyView(() => import('./blocks/home/SiteBlock.vue'))

/** Each block comes with the first layout that names it. */
const blocks: Record<string, Component> = {
  ActivityPanel: lazyView(() => import('./blocks/activities/ActivityPanel.vue')),
  StudyListPage: lazyView(() => import('./blocks/studies/StudyListPage.vue')),
  KnowledgeListBlock: lazyView(() => import('./blocks/other/KnowledgeListBlock.vue')),
  AppRecommend: lazyView(() => import('./blocks/recommend/AppRecommend.vue')),
  APPPostLearningBanner: lazyView(() => import('./blocks/recommend/APPPostLearningBanner.vue')),
  LiveScheduleBlock: lazyView(() => import('./blocks/other/LiveScheduleBlock.vue')),
  PositionChannelBlock: lazyView(() => import('./blocks/positions/PositionChannelBlock.vue')),
  AppStudyApplicationConfig: lazyView(() => import('./blocks/other/ShortcutBlock.vue')),
  AppDemo: lazyView(() => import('./blocks/other/AppDemo.vue')),
}
for (const code of siteBlocks) cubePath.set(code, siteBlock)
for (const [code, block] of Object.entries(blocks)) cubePath.set(code, block)
// `panelCodes` lists a panel under two codes, and each gets its own `lazyView` around the same
// loader.
for (const [code, view] of panelCodes) cubePath.set(code, lazyView(view))

export { default as CubeView } from './CubeView.vue'
