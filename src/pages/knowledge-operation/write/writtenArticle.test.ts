/*
 * Checks the conversions between an article and its draft without touching the store: the form
 * sent, the article rebuilt from a stored draft, and the test for emptiness. Each case builds its
 * article through `article` and changes only the fields it is about.
 */
import { describe, expect, it } from 'vitest'
import { emptyArticle } from '@/store/knowledgeOperation/state'
import { articleOfDraft, draftForm, isEmpty, type WrittenArticle } from './writtenArticle'

/**
 * The changes come last, so they win over the defaults. A sharer is set from the start, which lets
 * the last test show that it does not count as work.
 */
const article = (changes: Partial<WrittenArticle> = {}): WrittenArticle => ({
  ...emptyArticle(),
  sharer: { id: 's1' },
  topics: [],
  ...changes,
})

describe('a draft', () => {
  it.each([
    ['in a column', { columnsItem: { id: 'c1' } }, 1],
    ['free in a column', { columnsItem: { id: 'c1' }, isFree: true }, 0],
    ['without a column', { isFree: false }, 0],
  ])('%s says whether it costs something', (_, changes, free) => {
    expect(draftForm(article(changes), 0).free).toBe(free)
  })

  it('names its topics and circles in the order chosen', () => {
    const circles = ['k1', 'k2', 'k3'].map(id => ({ id, name: id }))
    const topics = [
      { id: 't2', name: '' },
      { id: 't1', name: '' },
    ]
    const form = draftForm(article({ topics, knowledgeCircleVOS: circles }), 0)
    expect(form).toMatchObject({ knowledgeIds: 'k1,k2,k3', topics: '[{"topicId":"t2"},{"topicId":"t1"}]' })
  })

  it('comes back as it was', () => {
    const stored = {
      id: 'd1',
      title: 'A',
      introduction: 'B',
      content: '<p>C</p>',
      topics: [{ id: 't1', name: 'T' }],
      knowledgeCircleVOS: [{ id: 'k1', name: 'K' }],
      columnId: 'c1',
      columnTitle: 'Column',
      isFree: 1 as const,
    }
    // In a stored draft `isFree: 1` means that it costs something: it becomes `isFree: false` here
    // and `free: 1` when sent again.
    const shown = articleOfDraft(stored, { id: 's1' })
    expect(shown.isFree).toBe(false)
    expect(draftForm(shown, 0)).toMatchObject({
      title: 'A',
      introduction: 'B',
      columnId: 'c1',
      free: 1,
      shareId: 's1',
    })
  })
})

it('an identity alone is no work, a topic is', () => {
  expect(isEmpty(article())).toBe(true)
  expect(isEmpty(article({ topics: [{ id: 't1', name: '' }] }))).toBe(false)
})
