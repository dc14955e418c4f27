import { h, type FunctionalComponent, type VNode, type VNodeArrayChildren } from 'vue'
import { usualFont } from '../../page/defaultStyle'
import type { StyleConfig } from '../../records/styles'
import { getI18nText, staticI18n } from '../../texts'
import { helpOf } from './settings'
import { getTitleStyle } from './titleStyle'
import type { Field } from './useField'
import './frame.css'

/** What every control of a field carries, so that its label and its messages are read out with it. */
export const controlProps = (field: Field) => ({
  id: field.id,
  'aria-label': field.attributes().showLabel === false ? field.label() : undefined,
  'aria-invalid': field.fault() !== undefined || undefined,
  'aria-required': field.isRequired() || undefined,
  'aria-describedby': `${field.id}-notes`,
})

/** The same for a group of controls, which no label can point at. */
export const groupProps = (field: Field) => ({
  ...controlProps(field),
  'aria-labelledby': `${field.id}-label`,
})

/** For what is no single input: tells when the member comes to it and leaves it. */
export function visitProps(field: Field) {
  const passes = ({ currentTarget, relatedTarget }: FocusEvent) =>
    field.editType() === 'edit' && !(currentTarget as HTMLElement).contains(relatedTarget as Node | null)
  return {
    // Some browsers focus no button that is tapped, but the box around it.
    tabindex: -1,
    onFocusin: (event: FocusEvent) => passes(event) && field.focus(),
    onFocusout: (event: FocusEvent) => passes(event) && field.leave(),
  }
}

/** Of the two looks that fields have, the one made for members. */
const roundLook = 2

const hasOwnFont = ({ font = {} }: StyleConfig = {}) =>
  (font.fontSize ?? usualFont.fontSize) !== usualFont.fontSize ||
  (font.color ?? usualFont.color) !== usualFont.color

/** How a kit draws the help beside a label. */
export type DrawHelp = (text: string) => VNode

/** Draws a field around its control. Pages have many, so it is no component of its own. */
export function drawFrame(field: Field, control: VNodeArrayChildren, drawHelp: DrawHelp): VNode {
  const attributes = field.attributes()
  const { uid, showLabel, layoutMode, styleConfig, isCell, width } = attributes
  // A table has its own place for names and messages.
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

/** A value that is only read. Texts that members wrote may be limited to some lines. */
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

/** The frame of one kit, for templates. */
export function frameOf(drawHelp: DrawHelp) {
  const FieldFrame: FunctionalComponent<{ field: Field }> = ({ field }, { slots }) =>
    drawFrame(field, slots.default?.() ?? [], drawHelp)
  FieldFrame.props = ['field']
  return FieldFrame
}
