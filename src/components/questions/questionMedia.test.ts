/*
 * Checks how the stored image placeholders of a question's text are read into media details and
 * swapped for a single player slot, using HTML strings as input and output.
 */
import { expect, test } from 'vitest'
import { deleteQueImg, setMediaData } from './questionMedia'

const placeholder = (id: string, end = '/>') => `<img id="preview-${id}" src="a.png" class="video-img"${end}`

// Only the first and last comma parts are fixed: "m2,one, two.wav,WAV" gives the id "m2" and the
// extension "wav", and what lies between is joined again as the name.
test.each([
  ['m1,开场白.mov,mov', { mediaId: 'm1', name: '开场白.mov', mediaType: 'mp4' }],
  ['m2,one, two.wav,WAV', { mediaId: 'm2', name: 'one, two.wav', mediaType: 'mp3' }],
])('the file behind %s is told by its last part', (id, media) => {
  expect(setMediaData(`<p>听录音</p>${placeholder(id)}`)).toEqual(media)
})

test('one player takes the place of all files, however their marks are written', () => {
  const html = `<p>a</p>${placeholder('m1,a.mp3,mp3', '>')}<p>b</p>${placeholder('m2,b.mp4,mp4')}`
  expect(deleteQueImg(html)).toBe('<p>a</p><div class="question-media"></div><p>b</p>')
  const plain = '<p>图<img src="a.png" class="video-img"></p>'
  expect([setMediaData(plain), deleteQueImg(plain)]).toEqual([undefined, plain])
})
