/*
 * An area's text is empty right after the language begins, so the test polls until it arrives.
 */
import { expect, test, vi } from 'vitest'
import { beginLanguage, t } from './i18n'

test('texts of areas come once something on the first page names one', async () => {
  await beginLanguage('en')
  expect(t('lkh.client.class.arrivalCode')).toBe('')
  await vi.waitFor(() => expect(t('lkh.client.class.arrivalCode')).toBe('Arrival code'))
})
