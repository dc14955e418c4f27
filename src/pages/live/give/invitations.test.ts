/*
 * Checks that an invitation in a right-to-left language holds the bare address, without invisible
 * direction signs around it. The exact comparison would fail on a single such sign.
 */
import { expect, test } from 'vitest'
import { speak } from '@/commons/texts/i18n'
import { packageJoinShareTemplate } from './invitations'

test('in Arabic the address of an invitation ends where it ends', () => {
  speak('ar', { 'lkh.client.live.invitation': 'ندعوك إلى «{0}»: {1}' })
  const url = 'https://example.com/?joinId=df472b'
  const { innerJoinTemplate, outterJoinTemplate } = packageJoinShareTemplate(url, url, undefined, '周会')
  expect(innerJoinTemplate).toBe(`ندعوك إلى «周会»: ${url}`)
  expect(outterJoinTemplate).toBe(innerJoinTemplate)
})
