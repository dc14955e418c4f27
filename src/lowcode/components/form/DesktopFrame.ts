/*
 * Builds the frame around desktop fields: a help button with a tooltip is given to `frameOf`,
 * which returns the component for templates.
 */
import { ElTooltip } from 'element-plus'
import 'element-plus/es/components/tooltip/style/css'
import { CircleHelp } from '@lucide/vue'
import { h } from 'vue'
import { t } from '@/commons/texts/i18n'
import { frameOf, type DrawHelp } from './FieldFrame'
import './desktopFrame.css'

/** The desktop's tooltip, which opens on hover and on keyboard focus. */
const drawHelp: DrawHelp = text =>
  h(
    ElTooltip,
    { effect: 'light', placement: 'bottom-end', popperStyle: { maxWidth: '320px', whiteSpace: 'pre-line' } },
    {
      content: () => text,
      // Being a button, it can take keyboard focus; its type keeps it from submitting a
      // surrounding form.
      default: () =>
        h('button', { type: 'button', class: 'field-help', 'aria-label': t('lkh.client.fields.help') }, [
          h(CircleHelp, { size: 15 }),
        ]),
    },
  )

export default frameOf(drawHelp)
