/*
 * Joins the search actions into the object that `index.ts` imports lazily.
 */
import { hotTopics } from './hotTopics'
import { typedSearches } from './typed'
import { voiceActions } from './voice'

export default { ...typedSearches, ...hotTopics, ...voiceActions }
