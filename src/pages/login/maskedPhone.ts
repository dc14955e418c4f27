/** A phone number of which only its owner recognises the rest: "138****0001". */
export const maskedPhone = (phone: string) => `${phone.slice(0, 3)}****${phone.slice(7)}`
