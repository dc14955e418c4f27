import type { RouteRecordRaw } from 'vue-router'
import { designerRoutes } from '@/designer/routes'
import { activityRoutes, activityTabs } from '@/pages/activity/routes'
import { articleRoutes } from '@/pages/articles/routes'
import { askRoutes, askTab } from '@/pages/ask/routes'
import { branchRoutes, branchTab } from '@/pages/branch/routes'
import { centerRoutes } from '@/pages/center/routes'
import { blocksRoutes } from '@/pages/blocks/routes'
import { classroomRoutes } from '@/pages/classroom-book/routes'
import { classRoutes } from '@/pages/classes/routes'
import { commentRoutes } from '@/pages/comment/routes'
import { dashboardRouter } from '@/pages/dashboard/routes'
import { downloadRoutes } from '@/pages/downloads/routes'
import { examRoutes, examTab } from '@/pages/exam/routes'
import { exampleRoutes } from '@/pages/examples/routes'
import { feedTab } from '@/pages/feed/routes'
import { gameRouter } from '@/pages/game/routes'
import { homeRoutes } from '@/pages/home/routes'
import { integralMallRouter, mallTab } from '@/pages/integral-mall/routes'
import { knowledgeMapRouter } from '@/pages/knowledge-map/routes'
import { communityRoutes, communityTab } from '@/pages/knowledge-operation/routes'
import { knowledgePayRoutes } from '@/pages/knowledge-pay/routes'
import { knowledgeRouter, knowledgeTab } from '@/pages/knowledge/routes'
import { liveRoutes, liveTabs } from '@/pages/live/routes'
import { lotteryRouter } from '@/pages/lottery/routes'
import { matchRoutes, matchTab } from '@/pages/match/routes'
import { messageRoutes } from '@/pages/message/routes'
import { moreRoutes } from '@/pages/more/routes'
import { newsRoutes, newsTab } from '@/pages/news/routes'
import { paasRoutes, paasTwinRoute } from '@/pages/paasrend/routes'
import { practiceRoutes } from '@/pages/practice/routes'
import { previewRoutes } from '@/pages/preview/routes'
import { profileRoutes, profileTab } from '@/pages/profile/routes'
import { positionStudyRoutes } from '@/pages/profile-jobs/routes'
import { rankRouter } from '@/pages/rank/routes'
import { recommendRouter } from '@/pages/recommend-expert/routes'
import { searchRoutes } from '@/pages/search/routes'
import { startRoutes } from '@/pages/start/routes'
import { systemRoutes } from '@/pages/system/routes'
import { studyRoutes, studyTabs } from '@/pages/study/routes'
import { studyTaskRoutes, taskTabs } from '@/pages/task/routes'

/** Pages that can also be tabs of the home page. */
const homeTabs: RouteRecordRaw[] = [
  // One per line, to avoid merge conflicts.
  ...activityTabs,
  askTab,
  branchTab,
  communityTab,
  examTab,
  feedTab,
  knowledgeTab,
  ...liveTabs,
  mallTab,
  newsTab,
  matchTab,
  profileTab,
  ...studyTabs,
  ...taskTabs,
]

/** The routes of all areas except the sign-in. Each new area adds its own here. The catch-all route has to be the last. */
export const areaRoutes: RouteRecordRaw[] = [
  startRoutes,
  messageRoutes,
  searchRoutes,
  articleRoutes,
  moreRoutes,
  branchRoutes,
  homeRoutes(...homeTabs),
  knowledgeRouter(),
  communityRoutes,
  positionStudyRoutes,
  profileRoutes,
  integralMallRouter(),
  newsRoutes,
  rankRouter(),
  gameRouter(),
  lotteryRouter(),
  liveRoutes,
  dashboardRouter(),
  knowledgeMapRouter(),
  recommendRouter(),
  paasRoutes,
  designerRoutes,
  previewRoutes,
  knowledgePayRoutes,
  studyRoutes,
  studyTaskRoutes,
  commentRoutes,
  centerRoutes,
  downloadRoutes,
  examRoutes,
  activityRoutes,
  practiceRoutes,
  matchRoutes,
  askRoutes,
  classRoutes,
  classroomRoutes,
  import.meta.env.DEV ? [blocksRoutes, exampleRoutes] : [],
  import.meta.env.DEV || import.meta.env.MODE === 'bench' ? paasTwinRoute : [],
  systemRoutes,
].flat()
