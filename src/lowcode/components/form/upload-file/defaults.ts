/*
 * Takes over the shared settings and switches only `showCreateTime` off.
 */
import field from '../chosenDefaults'

export default { ...field, showCreateTime: false }
