/** Text keys of the course pages, by the codes or names in records. */

/** Labels and units for the introduction and the catalogue. */
export const courseInfoMap = {
  assess: 'lkh.103402',
  score: 'lkh.client.study.rate',
  class: 'lkh.105073',
  crs: 'lkh.105067',
  releaseOrg: 'lkh.103401',
  releaseTime: 'lkh.105115',
  courseTime: 'lkh.client.study.length',
  sourceDetail: 'lkh.105191',
  relatedCourse: 'lkh.client.study.relatedCourses',
  // For durations only. Scores use lkh.105068: in Chinese it is the same word.
  minute: 'lkh.105080',
  seconds: 'lkh.202414',
  openDesc: 'lkh.186597',
  rule: 'lkh.103403',
  elective: 'lkh.105244',
  required: 'lkh.105106',
  attachment: 'lkh.105117',
} as const

/** The page that explains when a section is finished. */
export const ruleMap = {
  title: 'lkh.client.study.ruleTitle',
  tit: 'lkh.client.study.ruleIntro',
  rule1: {
    name: 'lkh.client.study.ruleMedia',
    val1: 'lkh.client.study.rulePlayedTo',
    val2: 'lkh.client.study.ruleWatched',
    val3: 'lkh.client.study.ruleMediaShare',
  },
  rule2: { name: 'lkh.105054', val: 'lkh.client.study.ruleExam' },
  rule3: { name: 'lkh.105051', val: 'lkh.client.study.ruleSubmitted' },
  rule4: { name: 'lkh.105199', val: 'lkh.client.study.ruleSubmitted' },
  rule5: { name: 'lkh.202417', val: 'lkh.client.study.ruleHomework' },
  rule6: { name: 'lkh.client.study.typeScorm', val: 'lkh.client.study.ruleScorm' },
  rule7: {
    name: 'lkh.client.study.ruleDocuments',
    val: 'lkh.client.study.ruleStudiedFor',
    val1: 'lkh.client.study.ruleTime',
  },
  // The second part is no text key.
  rule8: { name: ['lkh.client.study.typeOnline', 'H5'], val: 'lkh.client.study.ruleTime' },
  chapters: {
    title: 'lkh.client.study.ruleOrder',
    type1: 'lkh.client.study.ruleWithoutChapters',
    type2: 'lkh.client.study.ruleWithChapters',
  },
  learnSequence: {
    name1: 'lkh.client.study.ruleCourseOrder',
    name2: 'lkh.client.study.ruleChapterOrder',
    val1: 'lkh.client.study.ruleInOrder',
    val2: 'lkh.client.study.ruleAnyOrder',
  },
  confirm: 'lkh.105140',
} as const

/** Type labels of course and subject sections, by `sectionType`. */
export const sectionTypeMap: Record<number, string> = {
  1: 'lkh.client.study.typeDocument',
  2: 'lkh.105235',
  3: 'lkh.client.study.typeWebPage',
  4: 'lkh.client.study.typeScorm',
  5: 'lkh.105147',
  6: 'lkh.client.study.typeVideo',
  7: 'lkh.client.study.typeEbook',
  8: 'lkh.202417',
  9: 'lkh.105054',
  10: 'lkh.105055',
  11: 'lkh.1067696',
  12: 'lkh.105051',
  13: 'lkh.105199',
  14: 'lkh.105059',
  15: 'lkh.client.study.typeCourseware',
  16: 'lkh.client.study.typeVideo',
  17: 'lkh.105059',
  18: 'lkh.client.study.typeOnline',
}

/** How a member was registered for a course or subject, by `registerDetail.type`. */
export const registrationSources: Record<number, string> = {
  1: 'lkh.subject..from.01',
  2: 'lkh.course.from.08',
  3: 'lkh.course.from.04',
  4: 'lkh.subject..from.05',
  5: 'lkh.course.from.02',
  6: 'lkh.course.from.03',
  7: 'lkh.course.from.05',
  8: 'lkh.common.property.resourcetype.21',
}
