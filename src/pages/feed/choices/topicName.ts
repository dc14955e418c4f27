import type { FeedTopic } from '@/api/recommend'

/** With how often it is used, once it is. */
export const topicName = ({ name, usedCount }: FeedTopic) => (usedCount ? `${name} (${usedCount})` : name)
