import { ref } from 'vue'
import type { ClassNotice } from '@/api/training'
import { readRecords, writeRecord } from '@/commons/keeping/memberRecords'
import { memberId } from '@/commons/member/signedIn'

const name = 'read-class-notices'

/** Which notices of a class are new to the member: this device remembers, as the service does not tell. */
export function useReadNotices(classId: string) {
  const read = ref(readRecords<string[]>(memberId(), name)[classId] ?? [])
  return {
    isNew: ({ id }: ClassNotice) => !read.value.includes(id),
    markRead(notices: readonly ClassNotice[]) {
      read.value = notices.map(({ id }) => id)
      writeRecord(memberId(), name, classId, read.value)
    },
  }
}
