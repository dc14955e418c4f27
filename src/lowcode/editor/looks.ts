import type { Editor } from '@tiptap/core'
import type { Mark, MarkType } from '@tiptap/pm/model'

/*
 * Each look of a word is a mark of its own, and all are of one kind: the editor's own commands would take the colour
 * away with the weight. Marks are given and taken one by one.
 */

interface Look {
  tag: string
  tags: readonly string[]
  /** The same look as a style. */
  style: string
  isOn: (value: string) => boolean
}

const looks = {
  bold: {
    tag: 'strong',
    tags: ['strong', 'b'],
    style: 'font-weight',
    isOn: value => value.startsWith('bold') || Number(value) >= 600,
  },
  italic: { tag: 'em', tags: ['em', 'i'], style: 'font-style', isOn: value => value === 'italic' },
  underline: {
    tag: 'u',
    tags: ['u'],
    style: 'text-decoration',
    isOn: value => value.includes('underline'),
  },
} satisfies Record<string, Look>
export type LookName = keyof typeof looks

function styleOf({ attrs }: Mark) {
  const element = document.createElement('span')
  element.style.cssText = attrs.written?.style ?? ''
  return element.style
}
const gives = (mark: Mark, { tags, style, isOn }: Look) =>
  tags.includes(mark.attrs.tag) || isOn(styleOf(mark).getPropertyValue(style))

/** What is left of a mark without the look; nothing when it was all there was. */
function rest(mark: Mark, { tags, style }: Look): Mark | undefined {
  const { written, tag } = mark.attrs
  const styles = styleOf(mark)
  styles.removeProperty(style)
  const { style: _, ...others } = written
  const left = styles.cssText ? { ...others, style: styles.cssText } : others
  if (!Object.keys(left).length) return undefined
  return mark.type.create({ tag: tags.includes(tag) ? 'span' : tag, written: left })
}

const without = (marks: readonly Mark[], look: Look) =>
  marks.flatMap(mark => (gives(mark, look) ? (rest(mark, look) ?? []) : mark))

const typeIn = ({ schema }: Editor) => schema.marks.look as MarkType

/** Whether all chosen words have a look; without chosen ones, the next that is written. */
export function hasLook({ state }: Editor, name: LookName): boolean {
  const look: Look = looks[name]
  const { selection, doc, storedMarks } = state
  const { from, to, empty, $from } = selection
  if (empty) return (storedMarks ?? $from.marks()).some(mark => gives(mark, look))
  const texts: boolean[] = []
  doc.nodesBetween(from, to, node => {
    if (node.isText) texts.push(node.marks.some(mark => gives(mark, look)))
  })
  return texts.length > 0 && texts.every(Boolean)
}

export function toggleLook(editor: Editor, name: LookName) {
  const look: Look = looks[name]
  const { state, view } = editor
  const { from, to, empty, $from } = state.selection
  const isOn = hasLook(editor, name)
  const own = typeIn(editor).create({ tag: look.tag, written: {} })
  const change = state.tr
  if (empty) {
    const marks = state.storedMarks ?? $from.marks()
    change.setStoredMarks(isOn ? without(marks, look) : own.addToSet(marks))
  } else if (isOn) {
    state.doc.nodesBetween(from, to, (node, at) => {
      if (!node.isText) return
      const [start, end] = [Math.max(from, at), Math.min(to, at + node.nodeSize)]
      for (const mark of node.marks.filter(one => gives(one, look))) {
        change.removeMark(start, end, mark)
        const left = rest(mark, look)
        if (left) change.addMark(start, end, left)
      }
    })
  } else change.addMark(from, to, own)
  view.dispatch(change)
  view.focus()
}

/** Sets the chosen lines to a side. */
export function align({ state, view }: Editor, side: string) {
  const change = state.tr
  const { from, to } = state.selection
  state.doc.nodesBetween(from, to, (node, at) => {
    if (!node.isTextblock) return
    const line = document.createElement('p')
    line.style.cssText = node.attrs.written?.style ?? ''
    line.style.setProperty('text-align', side)
    change.setNodeMarkup(at, undefined, {
      ...node.attrs,
      written: { ...node.attrs.written, style: line.style.cssText },
    })
  })
  view.dispatch(change)
  view.focus()
}
