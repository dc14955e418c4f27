/** What somebody has written: its words, and how they look. */
export interface Written {
  html: string
  text: string
}
