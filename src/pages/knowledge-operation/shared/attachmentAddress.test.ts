/*
 * Checks how the mark of a subscription, as a number or as text, locks an article or lets it play.
 * With a column but no mark, the article is neither locked nor playable.
 */
import { expect, test } from 'vitest'
import type { OperationArticle } from '@/api/knowledgeOperation'
import { isLockedArticle, mayPlayArticle } from './attachmentAddress'

test.each([
  [0, { isLocked: true, mayPlay: false }],
  ['0', { isLocked: true, mayPlay: false }],
  ['1', { isLocked: false, mayPlay: true }],
  [2, { isLocked: false, mayPlay: true }],
  [undefined, { isLocked: false, mayPlay: false }],
])('an article of a column with the mark %j', (isSubscribed, expected) => {
  const article = { columnId: 'column-1', isSubscribed } as OperationArticle
  expect({ isLocked: isLockedArticle(article), mayPlay: mayPlayArticle(article) }).toEqual(expected)
})
