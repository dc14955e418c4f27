import { Node } from '@tiptap/core'

/** A reference inside a text, shown as a tag. It can be deleted only as a whole. */
export const DataTag = Node.create({
  name: 'dataTag',
  group: 'inline',
  inline: true,
  atom: true,
  addAttributes: () => ({
    title: { default: '', rendered: false, parseHTML: ({ textContent }: Element) => textContent },
    reference: {
      default: '',
      rendered: false,
      parseHTML: (element: Element) => element.getAttribute('value'),
    },
  }),
  parseHTML: () => [{ tag: 'data[value]' }],
  renderHTML: ({ node: { attrs } }) => ['data', { value: attrs.reference, dir: 'auto' }, attrs.title],
  renderText: ({ node }) => node.attrs.title,
})
