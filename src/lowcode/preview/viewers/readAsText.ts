import { convertDataURIToBinary } from '@/commons/addresses/files'
import { tokenHeader } from '@/commons/http/client'
import type { PdfSource } from '@/components/viewers/pdf/usePdf'

/** Some stores keep a converted document as a text: its base64, alone or as the body of a record. */
export const isCarriedAsText = (address: string) => address.includes('.txt')

/** The document in such a text. */
export async function readAsText(address: string, signal: AbortSignal): Promise<PdfSource> {
  const answer = await fetch(address, { headers: tokenHeader(address), signal })
  if (!answer.ok) throw answer
  const text = await answer.text()
  const body: string = text.includes('body') && text.includes('{') ? JSON.parse(text).body : text
  return { data: convertDataURIToBinary(body.trim()) }
}
