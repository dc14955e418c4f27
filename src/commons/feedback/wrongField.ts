import { toast } from './toast'

/** What is wrong with a form, and the `name` of the field in question. */
export interface Wrong {
  message: string
  field?: string
}

/** Says it, and leads to the field, which stays marked until the member changes it. */
export function tellWrong({ message, field }: Wrong) {
  toast({ message, duration: 3000 })
  for (const marked of document.querySelectorAll('[aria-invalid]')) marked.removeAttribute('aria-invalid')
  // A sheet above the page comes later in the document.
  const element = [...document.querySelectorAll<HTMLElement>(`[name="${field}"]`)].at(-1)
  if (!element) return
  element.setAttribute('aria-invalid', 'true')
  element.addEventListener('input', () => element.removeAttribute('aria-invalid'), { once: true })
  element.focus()
}
