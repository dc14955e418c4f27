import { beforeEach, expect, test } from 'vitest'
import type { ClassCertificate, CourseCertificate } from '@/api/certificates'
import { setVm } from '@/commons/rootView'
import { fillMarkup, resetHTML } from './fillTemplate'
import { getNewClassCert, markupValues, sampleValues } from './values'

beforeEach(() => setVm({ global: { currentUser: { rootOrganization: { name: '柏岭' } } } } as never))

const row = { id: '1', name: '', issueTime: 0 }
/**
 * The name holds $&, which a replacement string would expand to the matched text, and the course
 * name holds markup that has to come out as text.
 */
const course: CourseCertificate = {
  fullName: "$& O'Neil",
  courseName: 'A > B & <i>C</i>',
  organizationName: '柏岭',
  num: 'BL-1',
  username: 'oneil',
  issueTime: new Date(2026, 4, 7).getTime(),
}

test('markup gets each value wherever it stands, as text, after the marks of the editor', () => {
  // The editor's &gt; turns into /> before the values go in, so the &gt; of the escaped course
  // name survives. {99} has no value and stays as it stands.
  const markup = '<u style="text-decoration:underline;">{1}</u>{0} &gt; {0} {3}.{4}.{5} {8} {99}'
  expect(fillMarkup(markup, markupValues.course(course, row))).toBe(
    '<u style="font-size: 0;">A &gt; B &amp; &lt;i&gt;C&lt;/i&gt;</u>$&amp; O&#39;Neil /> $&amp; O&#39;Neil ' +
      '2026.5.7 <span class="member">oneil</span> {99}',
  )
})

const list = (text: string, type = 'title') =>
  JSON.stringify([{ type, control: { left: 0, top: 0, width: 1, height: 1, paramCode: '{9}' }, text }])

// In the first case only the sample is replaced, so its brackets stay. In the second the plain
// text 某课程 is not found in the markup, as a tag splits it, and the value takes the place of the
// whole content.
test.each([
  [
    'the design value',
    '<p><label class="celt-pc" data-code="{1}" data-val="某课程">《某课程》</label>完</p>',
    '《A&amp;B》',
  ],
  [
    'the whole text without one',
    '<p><label class="celt-pc" data-code="{1}">\u200b某<b>课</b>程</label>完</p>',
    'A&amp;B',
  ],
  ['a sample without a value', '<p><label class="celt-pc" data-code="{7}">日期</label>完</p>', ''],
])('a label shows its value in place of %s', (_, text, shown) => {
  // Only {1} has a value here, so the label with {7} ends up empty.
  const [element] = resetHTML(list(text), sampleValues([{ paramCode: '{1}', paramExamples: 'A&B' }] as never))
  expect(element!.text.replace(/<label[^>]*>/, '<label>')).toBe(`<p><label>${shown}</label>完</p>`)
  expect(element!.text).not.toContain('data-val')
})

test('a picture box shows the picture of its code', () => {
  expect(resetHTML(list('', 'image'), { 9: '/face.webp' })[0]!.control.file).toBe('/face.webp')
})

test('a class certificate tells how the member did, where that is known', () => {
  const detail = { ...course, className: '训练营', assessment: 3 } as ClassCertificate
  expect(getNewClassCert(detail)).toMatchObject({ 1: '训练营', 7: '永久', 10: '暂无' })
  // Without the student's record there is no score entry at all, not a zero.
  expect(getNewClassCert(detail)[20]).toBeUndefined()
  const classStudent = {
    checkScore: 8550,
    isReport: 1,
    graduateStatus: 2,
  } as ClassCertificate['classStudent']
  // The score counts in hundredths: 8550 reads as 85.5.
  expect(getNewClassCert({ ...detail, classStudent })).toMatchObject({
    11: '未报到',
    19: '已结业',
    20: '85.5分',
  })
})
