import { toast } from './toast'

/** What is wrong with a form, and the `name` of the field in question. */
export interface Wrong {
  message: string
  field?: string
}

/** Shows the message and scrolls to the field. It stays marked until the member changes it. */
export function tellWrong({ message, field }: Wrong) {
  toast({ message, duration: 3000 })
  for (const marked of document.querySelectorAll('[aria-invalid]')) marked.removeAttribute('aria-invalid')
  // If a sheet has a field of that name, too, it is the last one.
  const element = [...document.querySelectorAll<HTMLElement>(`[name="${field}"]`)].at(-1)
  if (!element) return
  element.setAttribute('aria-invalid', 'true')
  element.addEventListener('input', () => element.removeAttribute('aria-invalid'), { once: true })
  element.focus()
}
