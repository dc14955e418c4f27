import { date, type Time } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'

/** How long a certificate is valid. */
export const validity = (end: Time) =>
  end ? t('lkh.client.certificate.validUntil', [date(end)]) : t('lkh.client.certificate.forever')
