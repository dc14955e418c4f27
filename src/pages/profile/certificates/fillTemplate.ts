import type { CertificateElement } from '@/api/certificates'
import { fromJson } from '@/commons/device/fromJson'
import { escapeHtml } from '@/commons/texts/escapeHtml'
import { placeOf, type CertificateValues } from './values'

/** A template that is one piece of markup, with its values. Marks of the editor, such as underlines, go first. */
export const fillMarkup = (markup: string, values: CertificateValues): string =>
  markup
    .replaceAll('text-decoration:underline;', 'font-size: 0;')
    .replaceAll('&gt;', '/>')
    .replace(/\{(\d+)\}/g, (placeholder, place) => values[place] ?? placeholder)

/** Puts a value in place of the label's sample; what the author wrote around it stays. */
function fillLabel(label: Element, values: CertificateValues) {
  const value = values[placeOf(label.getAttribute('data-code') ?? '')] ?? ''
  const plain = label.textContent.replaceAll('\u200b', '')
  const sample = escapeHtml(label.getAttribute('data-val') || plain)
  label.removeAttribute('data-val')
  const markup = label.innerHTML.replaceAll('\u200b', '')
  label.innerHTML = sample && markup.includes(sample) ? markup.replace(sample, () => value) : value
}

/** The boxes of an element-list template, with their values. */
export function resetHTML(listText: string | undefined, values: CertificateValues): CertificateElement[] {
  return fromJson<CertificateElement[]>(listText, []).map(element => {
    const { control } = element
    if (element.type === 'image') {
      const file = control.paramCode ? values[placeOf(control.paramCode)] : control.file
      return { ...element, control: { ...control, file } }
    }
    const box = new DOMParser().parseFromString(element.text, 'text/html').body
    for (const label of box.querySelectorAll('label[class="celt-pc"]')) fillLabel(label, values)
    return { ...element, text: box.innerHTML }
  })
}
