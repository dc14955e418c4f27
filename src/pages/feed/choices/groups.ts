import type { FeedTopic } from '@/api/recommend'

export interface TopicType {
  id: string
  name: string
}

/** Topics under their types. Those of a type that nobody knows are not listed. */
export const groupsOf = (types: readonly TopicType[], topics: readonly FeedTopic[]) =>
  types
    .map(type => ({ ...type, topics: topics.filter(({ typeId }) => typeId === type.id) }))
    .filter(group => group.topics.length)
