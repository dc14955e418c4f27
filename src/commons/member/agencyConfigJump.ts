import { getResourceUrl, handlePath } from '../addresses/addresses'
import { storedLanguage, t } from '../texts/i18n'
import { openWebPage } from '../addresses/openWebPage'
import { rootVm } from '../rootView'

/** For each kind: the setting with the company's own document, the built-in page and the title. */
const agreements = {
  1: {
    flag: 'isAppUserCustom',
    file: 'appUserCustomDataFilePath',
    page: 'user-agreement.html',
    title: 'lkh.213446059324739584',
  },
  2: {
    flag: 'isAppPrivacyCustom',
    file: 'appPrivacyCustomDataFilePath',
    page: 'user-privacy.html',
    title: 'lkh.213451085275336704',
  },
  3: {
    flag: 'isAppPayCustom',
    file: 'appPayCustomDataFilePath',
    page: 'pay-agreement.html',
    title: 'lkh.235643690478080000',
  },
} as const

/** 1 user agreement, 2 privacy policy, 3 payment agreement. */
export type AgreementKind = keyof typeof agreements

/** The address of an agreement: the company's own document in the member's language, else the site's page. */
export function agreementAddress(kind: AgreementKind): string {
  const { flag, file, page } = agreements[kind]
  const own = rootVm.$store.state.home.agencyConfig[storedLanguage()]
  if (own?.[flag] && own[file]) {
    const path = String(own[file])
    return path.startsWith('default') ? handlePath(path) : getResourceUrl(undefined, 'viewUrl', path, 1)
  }
  const parts = window._domain_.split('/')
  return handlePath([...(parts.length > 2 ? parts.slice(-2) : []), page].join('/'))
}

export default function agencyConfigJump(kind: AgreementKind) {
  openWebPage(agreementAddress(kind), t(agreements[kind].title))
}
