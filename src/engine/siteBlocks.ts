/** The codes of the blocks that the fixed home page has too. */
export const siteBlocks = [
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
