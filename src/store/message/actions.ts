/*
 * Merges four groups of actions; for equal names, the later wins.
 */
import { counters } from './counters'
import { homework } from './homework'
import { notices } from './notices'
import { todos } from './todos'

export default { ...counters, ...notices, ...todos, ...homework }
