import { Extension, Mark, mergeAttributes, Node } from '@tiptap/core'
import Image from '@tiptap/extension-image'
import { Plugin } from '@tiptap/pm/state'
import type { StarterKitOptions } from '@tiptap/starter-kit'

/*
 * The document model for stored text. Members can edit lines, pictures and formats; all attributes are kept. Tables,
 * lists, videos and similar elements are kept as HTML, and cannot be edited.
 */

/** Switches off those extensions of the editor that would change a stored text. */
export const keptAsWritten: Partial<StarterKitOptions> = {
  heading: false,
  bold: false,
  italic: false,
  underline: false,
  strike: false,
  code: false,
  codeBlock: false,
  link: false,
  blockquote: false,
  bulletList: false,
  orderedList: false,
  listItem: false,
  listKeymap: false,
  horizontalRule: false,
  trailingNode: false,
}

const attributesOf = (element: Element) =>
  Object.fromEntries([...element.attributes].map(({ name, value }) => [name, value]))

/** A selected picture or video would be replaced by the next typed letter, so they cannot be selected. */
const staysWhileTyping = { selectable: false }

/** The element's name and all its attributes. */
const asWritten = (tag: string) => ({
  tag: { default: tag, rendered: false, parseHTML: ({ localName }: Element) => localName },
  written: { default: {}, rendered: false, parseHTML: attributesOf },
})

const blocks = 'p,div,h1,h2,h3,h4,table,ul,ol,dl,blockquote,pre,video,iframe,svg'
const holdsBlocks = (element: HTMLElement) => Boolean(element.querySelector(blocks))

export const Line = Node.create({
  name: 'paragraph',
  group: 'block',
  content: 'inline*',
  priority: 1000,
  addAttributes: () => asWritten('p'),
  parseHTML: () => [
    { tag: 'p,h1,h2,h3,h4' },
    { tag: 'div', getAttrs: element => (holdsBlocks(element) ? false : null) },
  ],
  renderHTML: ({ node: { attrs } }) => [attrs.tag, attrs.written, 0],
})

/** Formats of words, nested in the original order. */
export const WordLook = Mark.create({
  name: 'look',
  excludes: '',
  addAttributes: () => asWritten('span'),
  parseHTML: () => [{ tag: 'span,strong,b,i,em,u,font,sup,sub,a' }],
  renderHTML: ({ mark: { attrs } }) => [attrs.tag, attrs.written, 0],
})

export const Picture = Image.extend({
  ...staysWhileTyping,
  addAttributes() {
    return { ...this.parent?.(), written: asWritten('img').written }
  },
  renderHTML: ({ node: { attrs }, HTMLAttributes }) => [
    'img',
    mergeAttributes(attrs.written, HTMLAttributes),
  ],
}).configure({ inline: true, allowBase64: false })

const toElement = (html: string) => {
  const template = document.createElement('template')
  template.innerHTML = html
  return template.content.firstElementChild as HTMLElement
}
const wholeHtml = {
  html: { default: '', rendered: false, parseHTML: ({ outerHTML }: Element) => outerHTML },
}

export const WholeBlock = Node.create({
  name: 'whole',
  group: 'block',
  atom: true,
  ...staysWhileTyping,
  addAttributes: () => wholeHtml,
  parseHTML: () => [{ tag: 'table,ul,ol,dl,blockquote,pre,video,iframe,svg,div', priority: 40 }],
  renderHTML: ({ node }) => ({ dom: toElement(node.attrs.html) }),
})

/** The same in the middle of a line. */
export const WholeInLine = Node.create({
  name: 'wholeInLine',
  group: 'inline',
  inline: true,
  atom: true,
  ...staysWhileTyping,
  addAttributes: () => wholeHtml,
  parseHTML: () => [{ tag: 'video,iframe,svg', context: 'paragraph/', priority: 60 }],
  renderHTML: ({ node }) => ({ dom: toElement(node.attrs.html) }),
})

/** Adds an empty line if the text ends in a picture or video, so that one can write below it. */
export const LineBelow = Extension.create({
  name: 'lineBelow',
  addProseMirrorPlugins() {
    const { editor } = this
    return [
      new Plugin({
        appendTransaction(changes, _, { doc, schema, tr }) {
          const last = doc.lastChild?.isTextblock ? doc.lastChild.lastChild : doc.lastChild
          if (!editor.isEditable || !changes.some(({ docChanged }) => docChanged)) return null
          return last?.isAtom && !last.isText
            ? tr.insert(doc.content.size, schema.nodes.paragraph!.create())
            : null
        },
      }),
    ]
  },
})
