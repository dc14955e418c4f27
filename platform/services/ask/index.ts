/*
 * Builds the views first and passes the same object, with the platform, to each part of the
 * community, so that rules of visibility and rendering are held in one place.
 */
import type { Platform } from '../../types'
import { expertCentre } from './expertCentre'
import { askExperts } from './experts'
import { askReading } from './reading'
import { askRewards } from './rewards'
import { askTopics } from './topics'
import { askViews } from './views'
import { askWriting } from './writing'

/** The Q&A community. */
export function ask(platform: Platform) {
  const views = askViews(platform)
  askTopics(platform, views)
  askReading(platform, views)
  askWriting(platform, views)
  askExperts(platform, views)
  expertCentre(platform, views)
  askRewards(platform, views)
}
