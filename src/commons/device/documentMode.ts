import { memberId } from '../member/signedIn'
import { readMemberSetting } from './storageKeys'

/** 1: all pages in one long column; 2: page by page, as Android phones do unless the member has chosen. */
export const documentMode = (): number =>
  readMemberSetting<number>(memberId(), 'S_AllOW_DOCUMENT_PREVIEW') ||
  (/android/i.test(navigator.userAgent) ? 2 : 1)
