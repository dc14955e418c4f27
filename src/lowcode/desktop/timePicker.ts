import { ElTimePicker } from 'element-plus'
import 'element-plus/es/components/time-picker/style/css'

/**
 * When the kit's time picker opens, it scrolls its own wheels and takes that for a choice, so an empty field would
 * get the current time. Therefore scroll events only count after the member has touched the wheels.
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
