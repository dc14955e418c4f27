import type { Platform } from '../../types'
import { communityActing } from './acting'
import { knowledgeDocuments } from './documents'
import { communityReading } from './reading'
import { communityViews } from './views'
import { communityWriting } from './writing'

/** The knowledge base, and the community of those who write for others. */
export function knowledge(platform: Platform) {
  knowledgeDocuments(platform)
  const views = communityViews(platform)
  communityReading(platform, views)
  communityActing(platform, views)
  communityWriting(platform, views)
}
