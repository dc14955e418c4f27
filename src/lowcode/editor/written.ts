import { escapeSigns } from '../values/tags'

/** What somebody has written: its words, and how they look. */
export interface Written {
  html: string
  text: string
}

/** A stored text. Older components hold its plain words alone. */
export function writtenFrom(stored: unknown): Written {
  if (typeof stored !== 'string') return { html: '', text: '', ...(stored as Partial<Written> | null) }
  return { html: stored && `<p>${escapeSigns(stored)}</p>`, text: stored }
}
