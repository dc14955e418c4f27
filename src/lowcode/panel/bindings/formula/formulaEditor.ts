/*
 * Builds a CodeMirror editor whose document is the raw formula, while references to known fields
 * are drawn as tags and function names are highlighted. The drawing is derived from the text again
 * on every update, so the text is the only state to keep correct. The caller passes the function
 * names as a getter, which drawing and completion read each time they run. Completion goes through
 * insertCall, which callers can also use directly with the current selection.
 */
import {
  autocompletion,
  closeBrackets,
  completionKeymap,
  type CompletionContext,
} from '@codemirror/autocomplete'
import { defaultKeymap, history, historyKeymap } from '@codemirror/commands'
import { Compartment, EditorState, type Extension, type Range } from '@codemirror/state'
import {
  Decoration,
  EditorView,
  keymap,
  ViewPlugin,
  WidgetType,
  type DecorationSet,
  type ViewUpdate,
} from '@codemirror/view'
import type { FormulaField } from '../../../records/formulas'
import { varSyntax } from '../../../values/varSyntax'
import { nameFor } from './formulaFields'

/** Shows a reference as a tag with the field's name. The document still contains the reference. */
class FieldTag extends WidgetType {
  constructor(readonly field: FormulaField) {
    super()
  }
  /**
   * CodeMirror keeps the existing element when this returns true, so a redraw doesn't rebuild the
   * tags of unchanged references.
   */
  override eq(other: FieldTag) {
    return other.field.value === this.field.value
  }
  toDOM() {
    const tag = document.createElement('span')
    tag.dataset.type = this.field.dataType
    tag.dataset.field = this.field.value
    tag.className = `cm-field cm-field-${this.field.dataType}`
    tag.textContent = nameFor(this.field)
    return tag
  }
}

const words = /[$\w\u4e00-\u9fa5]+/g

function drawFields(
  fields: ReadonlyMap<string, FormulaField>,
  functions: () => readonly string[],
): Extension {
  const known = Decoration.mark({ class: 'cm-def' })
  const marksIn = (text: string): Range<Decoration>[] => {
    const marks: Range<Decoration>[] = []
    let from = 0
    for (const reference of varSyntax.page.getVarList(text)) {
      const at = text.indexOf(reference, from)
      from = at + reference.length
      const field = fields.get(reference)
      // A reference without a known field gets no tag and stays visible as plain text.
      if (field) marks.push(Decoration.replace({ widget: new FieldTag(field) }).range(at, from))
    }
    const names = new Set(functions())
    for (const { 0: word, index } of text.matchAll(words))
      if (names.has(word)) marks.push(known.range(index, index + word.length))
    return marks
  }
  // The function marks are appended after all the tags, so the ranges are not in text order. The
  // argument true makes CodeMirror sort them, which a decoration set requires.
  const draw = ({ state }: EditorView) => Decoration.set(marksIn(state.doc.toString()), true)
  const plugin = ViewPlugin.fromClass(
    class {
      decorations: DecorationSet
      constructor(view: EditorView) {
        this.decorations = draw(view)
      }
      /**
       * Doesn't check whether the document changed, so function names that arrive later are
       * highlighted with the next update of any sort.
       */
      update({ view }: ViewUpdate) {
        this.decorations = draw(view)
      }
    },
    { decorations: ({ decorations }) => decorations },
  )
  // The cursor skips a tag as one character, and deleting removes it as a whole.
  const whole = EditorView.atomicRanges.of(
    view =>
      view.plugin(plugin)?.decorations.update({ filter: (_from, _to, mark) => mark !== known }) ??
      Decoration.none,
  )
  return [plugin, whole]
}

/** Autocompletion of function names. It also adds the brackets. */
const complete = (functions: () => readonly string[]) => (context: CompletionContext) => {
  const token = context.matchBefore(/[$\w\u4e00-\u9fa5]+/)
  if (!token) return null
  const typed = token.text.toLowerCase()
  const options = functions()
    .filter(name => name.toLowerCase().includes(typed))
    .map(name => ({
      label: name,
      apply: (view: EditorView, _: unknown, from: number, to: number) => insertCall(view, name, from, to),
    }))
  // The options are already filtered by substring, ignoring case: "um" finds "SUM". With filter
  // set to false, CodeMirror doesn't match and sort them again.
  return options.length ? { from: token.from, options, filter: false } : null
}

export function insertText(view: EditorView, insert: string) {
  view.dispatch(view.state.replaceSelection(insert))
  view.focus()
}

/** Inserts a function call and places the cursor between its brackets. */
export function insertCall(
  view: EditorView,
  name: string,
  from = view.state.selection.main.from,
  to = view.state.selection.main.to,
) {
  // The anchor counts in the changed document: SUM inserted at 4 gives 4 + 3 + 1 = 8, just after
  // the opening bracket.
  view.dispatch({ changes: { from, to, insert: `${name}()` }, selection: { anchor: from + name.length + 1 } })
  view.focus()
}

const clipboardType = 'text/fx-formula'
function copySelection({ clipboardData }: ClipboardEvent, { state }: EditorView) {
  const { from, to } = state.selection.main
  // False leaves the event to CodeMirror's own handling.
  if (from === to || !clipboardData) return false
  const text = state.sliceDoc(from, to)
  clipboardData.setData('text/plain', text)
  clipboardData.setData(clipboardType, text)
  return true
}

/** Creates a single-line formula editor. */
export function createFormulaEditor({
  parent,
  text,
  fields,
  functions,
}: {
  parent: HTMLElement
  text: string
  fields: ReadonlyMap<string, FormulaField>
  functions: () => readonly string[]
}) {
  // The compartment lets lock exchange these two settings in place, so text and undo history
  // survive.
  const editing = new Compartment()
  const isLocked = (locked: boolean) => [EditorState.readOnly.of(locked), EditorView.editable.of(!locked)]
  const view = new EditorView({
    parent,
    state: EditorState.create({
      doc: text,
      extensions: [
        editing.of(isLocked(false)),
        drawFields(fields, functions),
        autocompletion({ override: [complete(functions)], icons: false }),
        closeBrackets(),
        history(),
        EditorView.lineWrapping,
        EditorView.contentAttributes.of({ 'aria-label': '公式' }),
        EditorView.clipboardInputFilter.of(pasted => pasted.replace(/\s*\n\s*/g, ' ')),
        EditorView.domEventHandlers({
          copy: (event, editor) => copySelection(event, editor) && (event.preventDefault(), true),
          cut(event, editor) {
            // The text is removed only after it has reached the clipboard, and never while the
            // editor is locked.
            if (editor.state.readOnly || !copySelection(event, editor)) return false
            event.preventDefault()
            editor.dispatch(editor.state.replaceSelection(''))
            return true
          },
        }),
        // The Enter key adds no new line.
        keymap.of([
          ...completionKeymap,
          { key: 'Enter', run: () => true },
          ...historyKeymap,
          ...defaultKeymap,
        ]),
      ],
    }),
  })
  return {
    view,
    // Returns the references themselves, not the names shown in the tags.
    text: () => view.state.doc.toString(),
    lock: (locked: boolean) => view.dispatch({ effects: editing.reconfigure(isLocked(locked)) }),
  }
}
