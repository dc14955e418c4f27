/*
 * Keeps a short search history in the signed-in member's records, with a ref that mirrors it.
 * Adding and clearing update both.
 */
import { ref } from 'vue'
import { readRecords, writeRecord } from '@/commons/keeping/memberRecords'
import { memberId } from '@/commons/member/signedIn'

const longest = 10

/** What the member searched for on this device, the last word first. */
export function useHistory() {
  const read = () => readRecords<string[]>(memberId(), 'searches').words ?? []
  const words = ref(read())
  function keep(next: string[]) {
    words.value = next
    writeRecord(memberId(), 'searches', 'words', next)
  }
  return {
    words,
    // Each call of useHistory has its own ref, so words added through another one appear only
    // after this.
    refresh: () => void (words.value = read()),
    // With words b, a, adding a gives a, b: a repeated word moves to the front. An eleventh word
    // pushes out the last.
    add: (word: string) => keep([word, ...words.value.filter(other => other !== word)].slice(0, longest)),
    clear: () => keep([]),
  }
}
