/*
 * Joins the reading and writing actions for comments into one object.
 */
import { readingActions } from './reading'
import { writingActions } from './writing'

export default { ...readingActions, ...writingActions }
