import { memberId } from '../member/signedIn'
import { readMemberSetting } from './storageKeys'

/** 1: scroll through all pages; 2: one page at a time, the default on Android phones. */
export const documentMode = (): number =>
  readMemberSetting<number>(memberId(), 'S_AllOW_DOCUMENT_PREVIEW') ||
  (/android/i.test(navigator.userAgent) ? 2 : 1)
