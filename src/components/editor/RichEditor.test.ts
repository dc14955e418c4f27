/*
 * Mounts the real editor in a page and compares the HTML it reports with the HTML it was given.
 * `editorWith` gathers the reported changes, and the tests read the newest one or the whole list.
 * They cover texts that must come back unchanged, the spare line below a picture or film, plain
 * text, and markup that could run scripts.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { expect, it } from 'vitest'
import RichEditor from './RichEditor.vue'

// Films stay at rest here.
Object.assign((window as any).happyDOM.settings, { disableIframePageLoading: true })

const film =
  '<div class="ql-video"><iframe src="https://media.example/film.mp4" frameborder="0" allowfullscreen="false" width="100%" height="calc(100vw * 7 / 10)"></iframe></div>'
const filmWithCover =
  '<video class="video-of-editor" src="/a.mp4" poster="/a.png" controls="" width="100%" height="100%" object-fit="contain" playsinline="" x5-video-player-type="h5-page"></video>'
const table =
  '<table border="1"><tbody><tr><td style="color: red;">46 分钟</td><td>18 分钟</td></tr></tbody></table>'
/**
 * Mixes what the editor treats differently: lines with nested formats, blocks kept whole, a
 * picture between words, and an empty line, whose line break is taken out for the editor and put
 * back for storing. It ends in a heading, so no line is added below while it is untouched.
 */
const stored = [
  '<p>Plain</p>',
  '<p style="text-align: center;"><strong>Why <span style="color: rgb(204, 44, 44);">red</span></strong>?  Two blanks</p>',
  table,
  film,
  filmWithCover,
  '<p>A picture <img src="/a.png" alt="" width="120"> in its line</p>',
  '<p><br></p>',
  '<ul><li>one</li><li>two</li></ul>',
  '<h2>The end</h2>',
].join('')

async function editorWith(textValue: string) {
  const value = ref(textValue)
  const changes: { text: string; html: string }[] = []
  const editor = ref<InstanceType<typeof RichEditor>>()
  const root = document.createElement('div')
  document.body.append(root)
  createApp(() =>
    h(RichEditor, { ref: editor, textValue: value.value, onContentChange: change => changes.push(change) }),
  )
    .mixin({ methods: { $t: (key: string) => key } })
    .mount(root)
  await nextTick()
  // `last` looks at the list when it is called, so it also finds changes made after mounting.
  return { value, changes, editor, root, last: () => changes.at(-1)! }
}

it('an untouched text is handed back as it was stored, and a changed one keeps all the rest', async () => {
  const { last, editor } = await editorWith(stored)
  expect(last().html).toBe(stored)
  editor.value!.insertEmbed('image', 'https://media.example/new.png')
  const changed = last().html
  expect(changed).toContain('new.png')
  // Below the picture there is a line to write on.
  expect(changed.replace(/<img src="https:\/\/media.example\/new.png">/, '')).toBe(`${stored}<p><br></p>`)
})

it.each([film, '<p>A picture <img src="/a.png"></p>'])(
  'below %s there is a line, which is no change',
  async html => {
    const { changes, root } = await editorWith(html)
    // Exactly one report, equal to the input: the line exists in the editor, but not in the HTML
    // handed out.
    expect(changes.map(change => change.html)).toEqual([html])
    const { localName, textContent } = root.querySelector('.tiptap')!.lastElementChild!
    expect([localName, textContent]).toEqual(['p', ''])
  },
)

it('tells the text with one line break for each line, and nothing for an emptied field', async () => {
  const { last, value } = await editorWith('<p>1234567890</p><p>一二</p>')
  expect(last().text).toBe('1234567890\n一二\n')
  value.value = ''
  // Vue passes the new value on only at the next tick.
  await nextTick()
  expect(last().html).toBe('')
})

it.each(['<iframe src="javascript:alert(1)"></iframe>', '<img src="x" onerror="alert(1)">'])(
  'nothing of a stored text runs: %s',
  async html => {
    const { root } = await editorWith(html)
    expect(root.innerHTML).not.toMatch(/alert/)
  },
)
