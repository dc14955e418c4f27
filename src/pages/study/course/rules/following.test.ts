/*
 * Tables small courses against what `whatFollows` picks once a section has ended: a section, the
 * kind of another outcome, or nothing.
 */
import { expect, test } from 'vitest'
import type { CourseChapter, CourseSection } from '@/api/courseStudy'
import { whatFollows } from './following'

/** Chapters by their sections' types. Ids count through the course, from 0. */
function course(...chapters: number[][]): CourseChapter[] {
  // The counter stands outside the `map`, so it runs on across chapters: `[[6], [1, 6]]` gets the
  // ids 0, then 1 and 2. That is why `ended` can be a plain position.
  let number = 0
  return chapters.map((types, at) => ({
    id: `chapter-${at}`,
    name: '',
    courseChapterSections: types.map(sectionType => ({ id: String(number++), sectionType }) as CourseSection),
  }))
}

// Within a chapter only the section directly behind counts, and type 16 stops it there. In the
// next chapter a leading document is passed over and type 16 is accepted, but the search goes no
// further than that chapter.
test.each([
  ['the video behind it', [[6, 6]], 0, false, '1'],
  ['the audio behind it', [[6, 5]], 0, false, '1'],
  ['a document stops it', [[6, 1, 6]], 0, false, undefined],
  ['so does a video-like section of the same chapter', [[6, 16]], 0, false, undefined],
  ['the first video of the next chapter', [[6], [1, 6]], 0, false, '2'],
  ['a video-like one there', [[6], [1, 16]], 0, false, '2'],
  ['no chapter further on', [[6], [1], [6]], 0, false, undefined],
  ['the last section', [[6], [6]], 1, false, undefined],
  ['the last section in a subject', [[6], [6]], 1, true, 'lastCourseware'],
])('%s', (_, types, ended, isInSubject, expected) => {
  const following = whatFollows(course(...types), { id: String(ended) }, isInSubject)
  expect(following?.kind === 'section' ? following.section.id : following?.kind).toBe(expected)
})
