import { h, type FunctionalComponent, type VNode, type VNodeArrayChildren } from 'vue'
import { usualFont } from '../../page/defaultStyle'
import type { StyleConfig } from '../../records/styles'
import { getI18nText, staticI18n } from '../../texts'
import { helpOf } from './settings'
import { getTitleStyle } from './titleStyle'
import type { Field } from './useField'
import './frame.css'

/** Attributes for the input of every field. Screen readers need them to read its label and messages. */
export const controlProps = (field: Field) => ({
  id: field.id,
  'aria-label': field.attributes().showLabel === false ? field.label() : undefined,
  'aria-invalid': field.fault() !== undefined || undefined,
  'aria-required': field.isRequired() || undefined,
  'aria-describedby': `${field.id}-notes`,
})

/** The same for a group of inputs, where `<label for>` does not work. */
export const groupProps = (field: Field) => ({
  ...controlProps(field),
  'aria-labelledby': `${field.id}-label`,
})

/** Focus and blur events for fields that consist of several inputs. */
export function visitProps(field: Field) {
  const passes = ({ currentTarget, relatedTarget }: FocusEvent) =>
    field.editType() === 'edit' && !(currentTarget as HTMLElement).contains(relatedTarget as Node | null)
  return {
    // Safari does not focus a tapped button, but its nearest focusable parent.
    tabindex: -1,
    onFocusin: (event: FocusEvent) => passes(event) && field.focus(),
    onFocusout: (event: FocusEvent) => passes(event) && field.leave(),
  }
}

/** Number of the style with round corners. */
const roundLook = 2

const hasOwnFont = ({ font = {} }: StyleConfig = {}) =>
  (font.fontSize ?? usualFont.fontSize) !== usualFont.fontSize ||
  (font.color ?? usualFont.color) !== usualFont.color

/** Draws the help icon. Each UI library has its own tooltip. */
export type DrawHelp = (text: string) => VNode

/** Draws a field around its input. A function, not a component, because pages have many fields. */
export function drawFrame(field: Field, control: VNodeArrayChildren, drawHelp: DrawHelp): VNode {
  const attributes = field.attributes()
  const { uid, showLabel, layoutMode, styleConfig, isCell, width } = attributes
  // The table shows the label and the error message itself.
  if (isCell) return h('div', { class: 'field-cell' }, control)
  const help = helpOf(attributes)
  const fault = field.fault()
  const isShown = showLabel !== false
  const helpBeside = help.type === 'right' && help.text && drawHelp(help.text)
  const isRow = layoutMode === 'horizinal' || (helpBeside && !isShown)
  const looks = {
    beside: isRow,
    round: styleConfig?.styleSwitch?.value === roundLook,
    written: hasOwnFont(styleConfig),
  }
  const style = width ? { width: `${width}%` } : undefined
  return h('div', { id: uid, class: ['field-frame', looks], style }, [
    isShown &&
      h('div', { class: 'field-label', style: getTitleStyle(attributes) }, [
        h('label', { id: `${field.id}-label`, for: field.id }, [
          field.label(),
          field.isRequired() && h('b', { 'aria-hidden': true }, ' *'),
        ]),
        helpBeside,
      ]),
    h('div', { class: 'field-control' }, [
      ...control,
      h('div', { id: `${field.id}-notes`, 'aria-live': 'polite' }, [
        fault && h('p', { class: 'field-note field-fault' }, fault),
        help.type === 'bottom' &&
          help.text &&
          field.editType() !== 'showText' &&
          h('p', { class: 'field-note' }, help.text),
      ]),
    ]),
    !isShown && helpBeside && h('div', { class: 'field-label' }, [helpBeside]),
  ])
}

/** The read-only text of a field, cut off after `lines` lines. */
export function drawText(text: string, lines?: number): VNode {
  return h(
    'div',
    {
      class: ['field-text', { empty: !text, clamped: lines }],
      style: lines ? { '--lines': lines } : undefined,
    },
    text || getI18nText(staticI18n.empty),
  )
}

/** The same as a component for templates. */
export function frameOf(drawHelp: DrawHelp) {
  const FieldFrame: FunctionalComponent<{ field: Field }> = ({ field }, { slots }) =>
    drawFrame(field, slots.default?.() ?? [], drawHelp)
  FieldFrame.props = ['field']
  return FieldFrame
}
