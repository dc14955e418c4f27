/*
 * Runs rules on texts they must accept and on texts they must refuse.
 */
import { expect, test } from 'vitest'
import { validators } from './validators'

/**
 * The rule's name, the accepted texts, the refused ones; `maxLength` is left out because it also
 * takes a limit.
 */
const cases: [keyof Omit<typeof validators, 'maxLength'>, string[], string[]][] = [
  ['required', ['a', ' a '], ['', '  \n']],
  ['phone', ['13800000001', '19912345678'], ['1380000000', '12800000001', '138000000011', '+8613800000001']],
  ['email', ['a.b@c.example', 'x@mail.c.example'], ['a@b', 'a b@c.example', '@c.example', 'a@.example']],
  ['password', ['Bailing@2026', 'abcdefg1'], ['abc12', 'abc 12345', 'a1'.repeat(11)]],
  ['userName', ['linxiao', 'lin.xiao_2'], ['', 'lin xiao', '林晓舟', 'x'.repeat(21)]],
  ['checkEmoji', ['第1课 #2 *3 ©', '✔ ✖ ♂ ♀ ☎ ▪ ▶ ↗ ↔'], ['好的👍', '❤️', '✔️', '⌚', '🇨🇳', '1️⃣']],
]

test.each(cases)('%s', (name, right, wrong) => {
  // Filtering leaves the wrongly judged texts, so a failure shows them.
  expect(right.filter(text => !validators[name].test(text))).toEqual([])
  expect(wrong.filter(text => validators[name].test(text))).toEqual([])
})
