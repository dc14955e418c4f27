/** Texts of dialogs, messages and buttons for studying. */
export const tipsMap = {
  title: 'lkh.105046',
  confirm: 'lkh.105045',
  cancel: 'lkh.105041',
  gotIt: 'lkh.105140',
  iknow: 'lkh.105140',
  isloading: 'lkh.client.study.loading',

  msg2: 'lkh.213549067786129408',
  msg7: 'lkh.client.study.computerOnly',
  msg10: 'lkh.202439',
  nextSection: 'lkh.202440',
  playAgain: 'lkh.202441',
  jump: 'lkh.client.study.goNow',

  courseSectionStudyTips: 'lkh.213549072391475200',
  courseChapterStudyTips: 'lkh.103430',
  dlOpenEpubFailed: 'lkh.client.study.ebookFailed',
  cancleCollect: 'lkh.client.study.favouriteRemoved',

  // Limits of the study time that counts: 1 for an item, 2 for a day.
  errorTips1: 'lkh.client.study.itemTimeLimit',
  errorTips2: 'lkh.client.study.dayTimeLimit',

  // Refused progress: the section has to be started again, or only its study time.
  commit40907: 'lkh.client.study.studyAgain',
  commit40911: 'lkh.client.study.studyAgain',
  commit40909: 'lkh.client.study.countAgain',
  commit40910: 'lkh.client.study.countAgain',
  commit40913: 'lkh.client.study.countAgain',

  // One of these is shown when the screen was not touched for a while. The first has its own button.
  hangcoursemsg0: 'lkh.client.study.idle0',
  hangcoursemsg1: 'lkh.client.study.idle1',
  hangcoursemsg2: 'lkh.client.study.idle2',
  hangcoursemsg3: 'lkh.client.study.idle3',
  hangcoursemsgbtn0: 'lkh.client.study.idleHere',
  hangcoursemsgbtn1: 'lkh.client.study.idleContinue',
} as const
