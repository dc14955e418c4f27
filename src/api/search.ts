import type { Page } from './records'
import type { DialogueReply, SpeechReply } from './voice'
import { service, type Path } from './service'

/** The searches behind the tabs of the full search, and the dialogue of the voice search. */
export const searchAPI = service({
  homeCourseSearch_URL: 'course-study/full-search/courses' as Path<Page<FoundItem>>,
  homeSubjectSearch_URL: 'course-study/full-search/subjects' as Path<Page<FoundItem>>,
  homeExamSearch_URL: 'exam/full-search/exams' as Path<Page<FoundItem>>,
  homeActivitySearch_URL: 'exam/full-search/surveys' as Path<Page<FoundItem>>,
  homeGenseeSearch_URL: 'live/full-search/lives' as Path<Page<FoundItem>>,
  homeClass_URL: 'training/full-search/classes' as Path<Page<FoundItem>>,
  homeQuestionSearch_URL: 'ask-bar/full-search/questions' as Path<Page<FoundItem>>,
  homeExpert_URL: 'ask-bar/full-search/experts' as Path<Page<FoundItem>>,
  homeTopicExpert_URL: 'ask-bar/full-search/topics' as Path<Page<FoundItem>>,
  homeKnowledgeExpert_URL: 'knowledge/full-search/documents' as Path<Page<FoundItem>>,

  homeHotTopicDatas_URL: 'system/hot-topic/front' as Path<HotTopic[]>,
  homeHotTopicGetTrueDatas_URL: 'system/hot-topic/by-ids' as Path<HotTopic[]>,
  homeHotTopicCourseDatas_URL: 'course-study/hot-topic/courses' as Path<{ id: string }[]>,
  homeHotTopicSubjectDatas_URL: 'course-study/hot-topic/subjects' as Path<{ id: string }[]>,
  homeHotTopicKnowledgeDatas_URL: 'knowledge/hot-topic/documents' as Path<{ id: string }[]>,

  botCategory: 'system/voice-search/bot-category' as Path<Record<string, string>>,
  unitConfig: 'system/voice-search/unit-config' as Path<UnitConfig>,
  /** The speech services, asked through the platform: their accounts stay there. */
  unitService: 'system/voice-search/unit-chat' as Path<never, DialogueReply>,
  accessToken: 'system/voice-search/access-token' as Path<{ token: string }>,
  speech: 'system/voice-search/text-to-speech' as Path<never, SpeechReply>,
})

/** An item as any search finds it; each kind has its own fields for the name and the cover. */
export interface FoundItem {
  id: string
  name?: string
  subject?: string
  className?: string
  /** Of an expert. */
  member?: { fullName: string; headPortraitPath?: string }
  coverPath?: string
  coverIdPath?: string
  [field: string]: unknown
}

/** What many search for. */
export interface HotTopic {
  id: string
  name: string
}

/** Which dialogue answers. */
export interface UnitConfig {
  serviceId: string
  version: string
  botId: string
}
