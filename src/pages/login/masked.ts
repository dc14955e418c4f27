import { isolated } from '@/commons/texts/i18n'

/** What only its owner recognises: "138****0001", "li****@example.com". */
export const maskedPhone = (phone: string) => isolated(`${phone.slice(0, 3)}****${phone.slice(7)}`)
export const maskedEmail = (email: string) => isolated(email.replace(/^(.{0,2}).*(?=@)/, '$1****'))
