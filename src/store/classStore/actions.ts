/*
 * Merges four groups of actions into the object that index.ts imports dynamically.
 */
import { entry } from './entry'
import { reads } from './reads'
import { signCounts } from './signCounts'
import { writes } from './writes'

export default { ...entry, ...reads, ...signCounts, ...writes }
