/*
 * Draws the phone's text field. `useTextField` provides the text, the limits and the event
 * handlers, the control is built from them, and `drawFrame` puts label, help and messages around
 * it. In the `showText` mode plain text takes the place of the input.
 */
import { Search } from '@lucide/vue'
import { defineComponent, h, type VNode } from 'vue'
import CFormMaxLength from '@/components/form/CFormMaxLength.vue'
import { getCompAttrI18n } from '../../../texts'
import { nodePropNames, type NodeProps } from '../../nodeProps'
import { controlProps, drawFrame, drawText } from '../FieldFrame'
import { drawHelp } from '../MobileFrame'
import { useTextField } from '../useTextField'
import './textInput.css'

/** Text on one or several lines, on phones. It renders a native input for speed, because pages have many. */
export default defineComponent(
  (props: NodeProps) => {
    const field = useTextField(props)

    function drawControl(): VNode {
      const attributes = field.attributes()
      const isLong = field.isMultiline()
      const isSearch = attributes.inputType === 'search'
      const { least, most } = field.rows()
      const maxlength = field.maxLength()
      // A row counts as 1.5em, so at least 2 rows give a `minHeight` of 3em; without `most` the
      // height has no upper limit. `take` also runs when a composition ends, so text from an input
      // method is taken once it is complete. Enter is handled on single lines only, as it breaks
      // the line in a textarea.
      const control = h(isLong ? 'textarea' : 'input', {
        ...controlProps(field),
        value: field.text(),
        placeholder: getCompAttrI18n(attributes, 'help'),
        disabled: field.editType() === 'disabled',
        maxlength,
        inputmode: field.isNumber() ? 'decimal' : undefined,
        ...(isLong
          ? { style: { minHeight: `${least * 1.5}em`, maxHeight: most && `${most * 1.5}em` } }
          : { enterkeyhint: isSearch ? 'search' : undefined }),
        onInput: field.take,
        onCompositionend: field.take,
        onFocus: field.focus,
        onBlur: field.leave,
        onKeydown: isLong ? undefined : field.enter,
      })
      // The counter needs a maximum length. A missing `showTextCount` leaves it on; only `false`
      // hides it.
      return h('div', { class: ['field-box text-input', { long: isLong, search: isSearch }] }, [
        isSearch && h(Search, { size: 18 }),
        control,
        maxlength && attributes.showTextCount !== false
          ? h(CFormMaxLength, { dataValue: field.text(), maxlength })
          : undefined,
      ])
    }

    return () =>
      drawFrame(
        field,
        [field.editType() === 'showText' ? drawText(field.text(), field.shownLines()) : drawControl()],
        drawHelp,
      )
  },
  { name: 'TextInput', props: nodePropNames as never },
)
