import { defineAsyncComponent, type Component } from 'vue'
import { panelCodes } from './center/panels'
import { cubePath } from '@/components/blocks/cubePath'
import { siteBlocks } from './siteBlocks'

const later = (load: () => Promise<{ default: Component }>) => defineAsyncComponent(load)
const siteBlock = later(() => import('./blocks/home/SiteBlock.vue'))

/** Each block comes with the first layout that names it. */
const blocks: Record<string, Component> = {
  ActivityPanel: later(() => import('./blocks/activities/ActivityPanel.vue')),
  StudyListPage: later(() => import('./blocks/studies/StudyListPage.vue')),
  KnowledgeListBlock: later(() => import('./blocks/other/KnowledgeListBlock.vue')),
  AppRecommend: later(() => import('./blocks/recommend/AppRecommend.vue')),
  APPPostLearningBanner: later(() => import('./blocks/recommend/APPPostLearningBanner.vue')),
  LiveScheduleBlock: later(() => import('./blocks/other/LiveScheduleBlock.vue')),
  PositionChannelBlock: later(() => import('./blocks/positions/PositionChannelBlock.vue')),
  AppStudyApplicationConfig: later(() => import('./blocks/other/ShortcutBlock.vue')),
  AppDemo: later(() => import('./blocks/other/AppDemo.vue')),
}
for (const code of siteBlocks) cubePath.set(code, siteBlock)
for (const [code, block] of Object.entries(blocks)) cubePath.set(code, block)
for (const [code, view] of panelCodes) cubePath.set(code, later(view))

export { default as CubeView } from './CubeView.vue'
