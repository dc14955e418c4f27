import type { RouteRecordRaw } from 'vue-router'
import { comingPage } from '@/components/coming/comingPage'

/** The community as a tab of the home. */
export const askTab: RouteRecordRaw = { name: 'home-ask', path: 'ask', component: comingPage }

export const askRoutes: RouteRecordRaw[] = [
  { name: 'ask', path: '/ask', component: comingPage },
  { name: 'qDetails', path: '/qDetails/:id/:type', component: comingPage },
  { name: 'dDetails', path: '/dDetails/:id/:type', component: comingPage },
  { name: 'sendMessage', path: '/sendMessage/:id/:type/:from?', component: comingPage },

  // The address alone leads back here after a new sign-in: it says what is written.
  { name: 'writeArticl', path: '/ask/write/:handleFlag/:typeFlag/:id?', component: comingPage },
  { name: 'share-edit', path: '/share/edit/:id/:type', component: comingPage },
  { name: 'tabelManage', path: '/tabelManage', component: comingPage },
  { name: 'ask-add-topic', path: '/tabelManage/add', component: comingPage },

  { name: 'topicDetails', path: '/topicDetails/:id', component: comingPage },
  { name: 'topicSquare', path: '/topicSquare/:pushType?', component: comingPage },
  { name: 'tagSearch', path: '/tagSearch/:searchType', component: comingPage },
  { name: 'expertDetails', path: '/expertDetails/:id', component: comingPage },
  { name: 'subscribeSummary', path: '/subscribeSummary', component: comingPage },
  { name: 'reward', path: '/reward', component: comingPage },

  { name: 'profile-ask', path: '/profile/ask', component: comingPage },
  { name: 'profile-myAskQuestion', path: '/profile/myAskQuestion', component: comingPage },
  { name: 'profile-myAskAnswer', path: '/profile/myAskAnswer', component: comingPage },
  { name: 'profile-myAskContent', path: '/profile/myAskContent', component: comingPage },
  { name: 'profile-myAskExpert', path: '/profile/myAskExpert', component: comingPage },
  { name: 'profile-myManagement', path: '/profile/myManagement', component: comingPage },
  { name: 'profile-mySubscribe', path: '/profile/mySubscribe', component: comingPage },
  { name: 'profile-reward', path: '/profile/reward', component: comingPage },
  {
    name: 'profile-receivedAndGivenReward',
    path: '/profile/receivedAndGivenReward',
    component: comingPage,
  },

  { name: 'profile-expert', path: '/profile/expert', component: comingPage },
  { name: 'profileExpertTags', path: '/profile/expert/topics', component: comingPage },
  { name: 'profileTagsSearch', path: '/profile/expert/topics/search', component: comingPage },
  { name: 'expertFollow', path: '/center/expert/follow/:id/:range/:type', component: comingPage },
  { name: 'expertIntegral', path: '/center/expert/integral/:id/:range/:type', component: comingPage },
  { name: 'expertIntelligence', path: '/center/expert/intelligence', component: comingPage },
  { name: 'expertContent', path: '/center/expert/content/:id/:range', component: comingPage },
  { name: 'expertDiscuss', path: '/center/expert/discuss/:id/:range', component: comingPage },
  { name: 'expertWaitDiscuss', path: '/center/expert/wait-discuss/:id/:range', component: comingPage },
]
