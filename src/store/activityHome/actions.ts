import { listActions } from './lists'
import { outsideActions } from './outside'

export default { ...listActions, ...outsideActions }
