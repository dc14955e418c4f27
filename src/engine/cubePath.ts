import { defineAsyncComponent, type Component } from 'vue'

const siteBlock = defineAsyncComponent(() => import('./blocks/home/SiteBlock.vue'))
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
export const cubePath = new Map<string, Component>(siteBlocks.map(code => [code, siteBlock]))
