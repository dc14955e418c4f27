/*
 * Pairs three login counts with their translated labels; without logins the labels remain and the
 * values are undefined.
 */
import { t } from '@/commons/texts/i18n'

export interface Logins {
  monthMemberNum: number
  monthVisitors: number
  dayMemberNum: number
}

export const loginFigures = (logins?: Logins) => [
  { name: t('lkh.204193'), value: logins?.monthMemberNum },
  { name: t('lkh.204184'), value: logins?.monthVisitors },
  { name: t('lkh.204225'), value: logins?.dayMemberNum },
]
