/*
 * Hides the middle of phone numbers and the names in e-mail addresses behind four stars.
 */
import { isolated } from '@/commons/texts/i18n'

/** What only its owner recognises: "138****0001", "li****@example.com". */
export const maskedPhone = (phone: string | number) =>
  isolated(String(phone).replace(/^(.{0,3}).{0,4}/, '$1****'))
export const maskedEmail = (email: string) => isolated(email.replace(/^(.{0,2}).*(?=@)/, '$1****'))
