import type { AskExpert, AskMember, AskQuestion, AskTopic } from './askBar'
import type { KnowledgeItem } from './knowledge'
import type { Page } from './records'
import type { DialogueReply, SpeechReply } from './voice'
import { service, type Ours, type Path } from './service'

/** The searches behind the tabs of the full search, and the dialogue of the voice search. */
export const searchAPI = service({
  homeCourseSearch_URL: 'course-study/full-search/courses' as Path<Page<Found>>,
  homeSubjectSearch_URL: 'course-study/full-search/subjects' as Path<Page<Found>>,
  homeExamSearch_URL: 'exam/full-search/exams' as Path<Page<Found>>,
  homeActivitySearch_URL: 'exam/full-search/surveys' as Path<Page<Found>>,
  homeGenseeSearch_URL: 'live/full-search/lives' as Path<Page<FoundLive>>,
  homeClass_URL: 'training/full-search/classes' as Path<Page<Found>>,
  homeQuestionSearch_URL: 'ask-bar/full-search/questions' as Path<
    Page<Pick<AskQuestion, 'id' | 'type' | 'title' | 'discussNum'>>
  >,
  homeExpert_URL: 'ask-bar/full-search/experts' as Path<Page<Pick<AskExpert, 'id' | 'member'>>>,
  homeTopicExpert_URL: 'ask-bar/full-search/topics' as Path<
    Page<Pick<AskTopic, 'id' | 'name' | 'attachmentIdPath' | 'watchedCount'>>
  >,
  homeKnowledgeExpert_URL: 'knowledge/full-search/documents' as Path<Page<FoundDocument>>,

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

/** What searches tell of an item; each kind has its own fields for the name and the cover. */
interface Found extends Ours<{ visits: number; joinPersonTime: number; viewNumber: number }> {
  id: string
  name?: string
  subject?: string
  className?: string
  coverPath?: string
  coverIdPath?: string
}
interface FoundLive extends Found {
  cover?: string
  status?: number
  /** How many replays there are. */
  courseNumber?: number
  startTime?: number
  /** Minutes. */
  estimateDuration?: number
}
type FoundDocument = Pick<
  KnowledgeItem,
  'id' | 'name' | 'type' | 'integral' | 'avgScore' | 'browseCount' | 'downloadMemberCount'
>

/** An item as any search finds it. */
export interface FoundItem {
  id: string
  name?: string
  coverPath?: string
  coverIdPath?: string
  /** Of an expert, and of a topic. */
  member?: AskMember
  attachmentIdPath?: string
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
