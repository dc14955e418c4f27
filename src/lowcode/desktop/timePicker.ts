import { ElTimePicker } from 'element-plus'
import 'element-plus/es/components/time-picker/style/css'

/**
 * The kit's picker turns its own wheels when it opens, and takes that for a choice: an empty field would get the present
 * time from whoever passes through it. So its wheels count only once somebody has touched them.
 */
let isTurnedByHand = false
const panelOf = ({ target }: Event) => target instanceof Element && target.closest('.el-time-spinner')
const note = (event: Event) => void (isTurnedByHand = Boolean(panelOf(event)))

for (const type of ['pointerdown', 'wheel', 'keydown'])
  document.addEventListener(type, note, { capture: true, passive: true })
document.addEventListener(
  'scroll',
  event => {
    if (!isTurnedByHand && panelOf(event)) event.stopImmediatePropagation()
  },
  { capture: true },
)

export { ElTimePicker }
