import type { Page } from '@playwright/test'

/** Puts a word together from letters, as an input method does. Without the word it is still being chosen. */
export async function compose(page: Page, letters: string, word?: string) {
  const devTools = await page.context().newCDPSession(page)
  for (let end = 1; end <= letters.length; end++)
    await devTools.send('Input.imeSetComposition', {
      text: letters.slice(0, end),
      selectionStart: end,
      selectionEnd: end,
    })
  if (word) await devTools.send('Input.insertText', { text: word })
  await devTools.detach()
}
