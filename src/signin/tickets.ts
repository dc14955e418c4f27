/** The cipher is larger than all the rest, and only some tickets need it. */
const cipher = () => import('./desCipher')

/** The account that a portal's ticket names, as far as the page can read it. */
export async function accountOf(ticket: string, ticketType: string): Promise<string | undefined> {
  if (ticketType === '2') return ticket
  if (!ticket) return undefined
  try {
    return (await cipher()).decode(ticket).split('&')[1] ?? ''
  } catch {
    return undefined
  }
}

/**
 * What the server takes as `code` for a portal's ticket: the ticket itself (1), else the account name that it is (2) or
 * holds, enciphered. Nothing when the ticket cannot be read.
 */
export async function messengerTicketCode(ticket: string, ticketType: string): Promise<string | undefined> {
  if (ticketType === '1') return encodeURIComponent(ticket)
  const account = await accountOf(ticket, ticketType)
  return account === undefined ? undefined : encodeURIComponent((await cipher()).encode(account))
}
