import { service } from './service'

/** The searches behind the tabs of the full search, and the dialogue of the voice search. */
export const searchAPI = service({
  homeCourseSearch_URL: 'course-study/course-front/search',
  homeSubjectSearch_URL: 'course-study/subject/front/search',
  homeExamSearch_URL: 'exam/exam/front/search',
  homeActivitySearch_URL: 'exam/research-questionary/front/search',
  homeGenseeSearch_URL: 'live/gensee/front/search',
  homeClass_URL: 'training/class-info/front/search',
  homeQuestionSearch_URL: 'ask-bar/question/front/search',
  homeExpert_URL: 'ask-bar/expert/front/search',
  homeTopicExpert_URL: 'ask-bar/topic/front/search',
  homeKnowledgeExpert_URL: 'knowledge/knowledge-front/search',

  homeHotTopicDatas_URL: 'system/topic/front/hot',
  homeHotTopicGetTrueDatas_URL: 'system/topic/front/by-ids',
  homeHotTopicCourseDatas_URL: 'course-study/course-front/hot-topics',
  homeHotTopicSubjectDatas_URL: 'course-study/subject/front/hot-topics',
  homeHotTopicKnowledgeDatas_URL: 'knowledge/knowledge-front/hot-topics',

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
