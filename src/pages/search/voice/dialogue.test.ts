/*
 * Checks how replies of the dialogue service are understood, from spoken answers and questions to
 * searches and empty replies. The helpers build a reply with one response and one action, and each
 * case overrides only the fields that matter to it.
 */
import { expect, test } from 'vitest'
import type { DialogueAction, DialogueReply } from '@/api/voice'
import { understand, type Understood } from './dialogue'

/**
 * The value 'built' makes any reply from chat be spoken, even one of type failure; search has no
 * such effect.
 */
const skills = { chat: 'built', search: 'search' }
/**
 * Two slots, because a search takes its word from the last one and its named word from
 * user_resource_item.
 */
const slots = [
  { name: 'user_resource_item', normalized_word: '安全' },
  { name: 'time', normalized_word: '本周' },
]
const reply = (action: Partial<DialogueAction>, origin = 'search', intent = ''): DialogueReply => ({
  result: {
    session_id: 'session',
    response_list: [
      { origin, schema: { intent, slots }, action_list: [{ type: 'event', say: '好', ...action }] },
    ],
  },
})
/**
 * The function code travels as JSON text inside the reply. It may be a number or a string, as 14
 * and '13' show.
 */
const event = (func: string | number) => reply({ custom_reply: JSON.stringify({ func }) })

test.each<[string, DialogueReply, Understood]>([
  ['who it is', reply({ type: 'satisfy' }, 'search', 'ASK_WHO'), { kind: 'say', text: '好' }],
  ['a skill of the service', reply({ type: 'failure' }, 'chat'), { kind: 'say', text: '好' }],
  ['the collection', event('13'), { kind: 'collection' }],
  ['the tasks', event(14), { kind: 'tasks' }],
  ['classes', event('3'), { kind: 'search', category: '6', word: '本周', named: '安全' }],
  ['a category itself', event('1'), { kind: 'search', category: '1', word: '本周', named: '安全' }],
  [
    'a question',
    reply({ type: 'clarify', refine_detail: { option_list: [{ option: '课程' }] } }),
    { kind: 'choose', question: '好', session: 'session', choices: [{ option: '课程' }] },
  ],
  ['nothing', reply({ type: 'failure' }), { kind: 'nothing' }],
  ['an empty reply', { result: { session_id: '', response_list: [] } }, { kind: 'nothing' }],
])('the dialogue means %s', (_, answer, understood) => {
  expect(understand(answer, skills)).toEqual(understood)
})
