/*
 * Registers the blocks of a sub-site's page as global components of an application, after
 * remembering that application as the host for requests. Many codes share the one `SiteBlock`; the
 * others have a component each.
 */
import type { App, Component } from 'vue'
import ActivityPanel from '../blocks/activities/ActivityPanel.vue'
import SiteBlock from '../blocks/home/SiteBlock.vue'
import AppDemo from '../blocks/other/AppDemo.vue'
import KnowledgeListBlock from '../blocks/other/KnowledgeListBlock.vue'
import LiveScheduleBlock from '../blocks/other/LiveScheduleBlock.vue'
import ShortcutBlock from '../blocks/other/ShortcutBlock.vue'
import PositionChannelBlock from '../blocks/positions/PositionChannelBlock.vue'
import APPPostLearningBanner from '../blocks/recommend/APPPostLearningBanner.vue'
import AppRecommend from '../blocks/recommend/AppRecommend.vue'
import StudyListPage from '../blocks/studies/StudyListPage.vue'
import { siteBlocks } from '../siteBlocks'
import { engineHttpBase } from './http'
import { addStyles } from './styles'

addStyles(document.currentScript)

/**
 * The key is the code. In the short form it is also the name of the import, so renaming an import
 * would change the code and layouts would no longer find the block.
 */
const blocks: Record<string, Component> = {
  ActivityPanel,
  StudyListPage,
  KnowledgeListBlock,
  AppRecommend,
  APPPostLearningBanner,
  LiveScheduleBlock,
  PositionChannelBlock,
  AppStudyApplicationConfig: ShortcutBlock,
  AppDemo,
}

/** Registers the blocks of sub-sites under their component codes, by which the renderer finds them. */
export default {
  install(app: App, host?: unknown) {
    engineHttpBase.set(app as never, host)
    // The two sets of codes must stay apart: a code in both would end with the component of the
    // second loop.
    for (const code of siteBlocks) app.component(code, SiteBlock)
    for (const [code, block] of Object.entries(blocks)) app.component(code, block)
  },
}
