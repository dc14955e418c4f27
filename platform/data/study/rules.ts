/** The company's rules for courses. */
export const studyRules = {
  /** Learned intervals decide: the number 1. Per cent of a media section, seconds of a document. */
  COURSE_COMPLETE_RULE: {
    ruleSwitch: 1,
    sectionRuleSwitch: 0,
    videoCompletionRule: 90,
    courseCompletionRule: 30,
    VIDEO_PALY_THRESHOLD: 90,
    VIDEO_PROCESS_THRESHOLD: 90,
    playSpeedSwitch: 1,
    aloneSpeedSwitch: 1,
  },
  COURSE_STUDY_TIME_STATISTICS_RULE: {},
  ANTI_BRUSH_COURSE_MECHANISM: { enableUnique: 1, appEnableAuti: '1', appAudio: '1', appPauseTime: '30' },
  /** The member's name and department lie over documents. */
  PREVENT_SCREENSHOT_CONFIG: {
    influence: '["course","knowledge","exam"]',
    appscreen: false,
    examPaper: { open: true, type: '2', preType: '3', text: '', opacityText: '70' },
    fileBookImag: { open: true, type: '2', preType: '3', text: '', opacityText: '88', opacityImg: '80' },
  },
  RESOURCE_STUDY_CONFIG: { courseShowRule: '1' },
}
