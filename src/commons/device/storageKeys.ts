/*
 * Names the entries in the device's storage and reads and writes the members' own settings. A
 * setting goes through JSON into local storage under a key that starts with the member's id, so
 * members on one device don't share it. Reading turns it back in the same way, so both sides must
 * build the key alike.
 */
import { keepCopy, readCopy } from './keepCopy'
import { startPlugin } from '../plugin/plugins'
import { fromJson } from './fromJson'

/** Keys in the device's storage. Those of `settings` are stored as "<member id>_<key>". */
export const storageKeys = {
  settings: {
    S_ALLOW_WIFI_PLAYTIPS: 'setting_allow_wifi_playTips',
    S_ALLOW_WIFI_DOWNLOAD: 'setting_allow_wifi_download',
    S_AllOW_VOICE_AWAKEN: 'setting_allow_voice_awaken',
    S_AllOW_DOCUMENT_PREVIEW: 'setting_allow_document_preview',
    S_PASSED_FIRST_CHECK: 'setting_passed_first_check',
  },
  global: { INIT_GLOBAL_KEY: 'init_global_key' },
  login: { CACHE_LOGIN_KEY: 'cache_login_key' },
  register: { ROG_LIST: 'app.register.rog.list' },
  ask: { CACHE_ASK_DATA: 'cache_ask_data' },
  activity: {
    FRIST_USER_TOKEN: 'app.activity.frist.user.token',
    RAS_USER_TOKEN: 'app.activity.ras.user.token',
    RAS_IS_REPLACED_TOKEN: 'app.activity.ras.isRepleacedToken',
    LIVE_SWITCH: 'app.activity.live.switch',
  },
  exam: {
    answer_records: 'answer_records',
    IS_PAUSE_EXAM: 'app.exam.isPauseExam',
    EXAM_FACE_INDEX_LIST: 'app.exam.face.index.list',
    EXAM_FACE_DATA: 'app.exam.face.data',
    REVIEWING: 'app.exam.face.isReview',
    netstats: 'app.exam.netstats',
  },
  rule: {
    FACE_CONFIG: 'app.rule.face.config',
    ANTI_BRUSH_COURSE_MECHANISM: 'app.rule.course.complete.rule',
  },
} as const

/**
 * Taken from the table above, so a new setting needs only an entry there.
 */
export type MemberSetting = keyof typeof storageKeys.settings

/** A member's own setting, stored as JSON; `undefined` if it is missing or invalid. */
export const readMemberSetting = <T = boolean>(memberId: string, setting: MemberSetting): T | undefined =>
  fromJson<T | undefined>(readCopy(`${memberId}_${storageKeys.settings[setting]}`), undefined)

/**
 * For member "m1", S_PASSED_FIRST_CHECK is kept as "m1_setting_passed_first_check". keepCopy does
 * not throw on a full device, so the plugin is started in that case too.
 */
export function writeMemberSetting(memberId: string, setting: MemberSetting, value: unknown) {
  keepCopy(`${memberId}_${storageKeys.settings[setting]}`, JSON.stringify(value))
  startPlugin('storageSaveNativeCache')
}
