import { service } from './service'

/** The Q&A community. */
export const askBarAPI = service({
  follow: 'ask-bar/follow/front',
  followTopics: 'ask-bar/follow/front/several',
  shareCount: 'ask-bar/question/front/share-count',
})
