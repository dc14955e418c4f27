import { convertDataURIToBinary } from '@/commons/addresses/files'
import { tokenHeader } from '@/commons/http/client'
import type { PdfSource } from '@/components/viewers/pdf/usePdf'

/** Some storages keep a converted document as base64 text, alone or within JSON. */
export const isCarriedAsText = (address: string) => address.includes('.txt')

/** Decodes such a document. */
export async function readAsText(address: string, signal: AbortSignal): Promise<PdfSource> {
  const answer = await fetch(address, { headers: tokenHeader(address), signal })
  if (!answer.ok) throw answer
  const text = await answer.text()
  const body: string = text.includes('body') && text.includes('{') ? JSON.parse(text).body : text
  return { data: convertDataURIToBinary(body.trim()) }
}
