import { interactionActions } from './interaction'
import { listEditActions } from './listEdits'
import { outsideActions } from './outsideReads'
import { readingActions } from './reading'
import { writingActions } from './writing'

export default {
  ...readingActions,
  ...writingActions,
  ...interactionActions,
  ...listEditActions,
  ...outsideActions,
}
