import { watch } from 'vue'
import { examAPI, type ExamPaper, type NetEvent } from '@/api/exam'
import { fromJson } from '@/commons/device/fromJson'
import { postJson } from '@/commons/http/client'
import { readText, removeText, writeText } from '@/commons/keeping/storedText'
import { rootVm } from '@/commons/rootView'

const key = 'app.exam.netstats'
const read = () => fromJson<NetEvent[]>(readText(key), [])
const write = (events: NetEvent[]) =>
  events.length ? writeText(key, JSON.stringify(events)) : removeText(key)

const isAccepted = (event: NetEvent) =>
  postJson(examAPI.netstatApi, event).then(
    ({ body }) => body.status === 1,
    () => false,
  )

/** What the server has accepted goes; what happened meanwhile waits for the next time. */
async function send() {
  const events = read()
  const accepted = await Promise.all(events.map(isAccepted))
  const sent = new Set(events.filter((_, index) => accepted[index]).map(event => JSON.stringify(event)))
  if (sent.size) write(read().filter(event => !sent.has(JSON.stringify(event))))
}

/** Tells the server when the member's network went and came back, as soon as it can hear it. */
export function useNetEvents({ id: examId, examRecord }: ExamPaper) {
  watch(
    () => rootVm.isConnectNetwork,
    isConnected => {
      const event: NetEvent = {
        examId,
        examRecordId: examRecord.id,
        eventTime: Date.now(),
        type: isConnected ? 1 : 0,
        clientType: 2,
      }
      write([...read(), event])
      if (isConnected) void send()
    },
  )
  void send()
}
