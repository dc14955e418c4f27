/*
 * Passes a name and definition to edgeBar, which adds the rest.
 */
import { compNames } from '../../../records/nodes'
import { edgeBar } from '../drop-container/edgeBar'

export default edgeBar(compNames.plainTopBar, () => import('./definition'))
