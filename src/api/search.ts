import { service } from './service'

/** The searches behind the tabs of the full search, and the dialogue of the voice search. */
export const searchAPI = service({
  homeCourseSearch_URL: 'course-study/full-search/courses',
  homeSubjectSearch_URL: 'course-study/full-search/subjects',
  homeExamSearch_URL: 'exam/full-search/exams',
  homeActivitySearch_URL: 'exam/full-search/surveys',
  homeGenseeSearch_URL: 'live/full-search/lives',
  homeClass_URL: 'training/full-search/classes',
  homeQuestionSearch_URL: 'ask-bar/full-search/questions',
  homeExpert_URL: 'ask-bar/full-search/experts',
  homeTopicExpert_URL: 'ask-bar/full-search/topics',
  homeKnowledgeExpert_URL: 'knowledge/full-search/documents',

  homeHotTopicDatas_URL: 'system/hot-topic/front',
  homeHotTopicGetTrueDatas_URL: 'system/hot-topic/by-ids',
  homeHotTopicCourseDatas_URL: 'course-study/hot-topic/courses',
  homeHotTopicSubjectDatas_URL: 'course-study/hot-topic/subjects',
  homeHotTopicKnowledgeDatas_URL: 'knowledge/hot-topic/documents',

  botCategory: 'system/voice-search/bot-category',
  unitConfig: 'system/voice-search/unit-config',
  /** The speech services, asked through the platform: their accounts stay there. */
  unitService: 'system/voice-search/unit-chat',
  accessToken: 'system/voice-search/access-token',
  speech: 'system/voice-search/text-to-speech',
})

/** An item as any search finds it; each kind has its own fields for the name and the cover. */
export interface FoundItem {
  id: string
  name?: string
  subject?: string
  className?: string
  coverPath?: string
  coverIdPath?: string
  [field: string]: unknown
}

/** What many search for. */
export interface HotTopic {
  id: string
  name: string
}
