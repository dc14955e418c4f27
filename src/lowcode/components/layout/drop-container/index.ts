/*
 * Builds the bottom bar through edgeBar, which supplies the component and defaults.
 */
import { compNames } from '../../../records/nodes'
import { edgeBar } from './edgeBar'

export default edgeBar(compNames.bottomBar, () => import('./definition'))
