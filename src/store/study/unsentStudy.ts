import { watch } from 'vue'
import type { VideoProgressBody } from '@/api/courseStudy'
import { fromJson } from '@/commons/device/fromJson'
import type { HttpResponse } from '@/commons/http/response'
import { rootVm } from '@/commons/rootView'

/*
 * What a member studied since the last commit lies on the device as the commit that would be next, so that neither a
 * reload nor a lost network costs a second. A log's study time is cumulative: sending a commit twice counts it once.
 */
type Unsent = Record<string, VideoProgressBody>

const keyOf = (memberId: string) => `${memberId}_unsent_study`

/** Logs that a view of this page still commits itself. */
const running = new Set<string>()

/** Last commits of views that are gone. */
const lastCommits = new Set<Promise<unknown>>()

/** The next opening of a course waits for these: it starts from what they say. */
export function awaitLast(commit: Promise<unknown>): Promise<unknown> {
  const last = commit.finally(() => lastCommits.delete(last))
  lastCommits.add(last)
  return last
}

const read = (memberId: string) => fromJson<Unsent>(localStorage.getItem(keyOf(memberId)), {})

function write(memberId: string, unsent: Unsent) {
  if (Object.keys(unsent).length) localStorage.setItem(keyOf(memberId), JSON.stringify(unsent))
  else localStorage.removeItem(keyOf(memberId))
}

export function keepUnsent(memberId: string, body: VideoProgressBody) {
  if (!body.logId) return
  running.add(body.logId)
  write(memberId, { ...read(memberId), [body.logId]: body })
}

/** The server has it, or never will. */
export function forgetUnsent(memberId: string, logId: string) {
  running.delete(logId)
  const { [logId]: _, ...others } = read(memberId)
  write(memberId, others)
}

/** The view is gone: what it could not send goes as soon as there is a network. */
export function releaseUnsent(memberId: string, logId: string) {
  running.delete(logId)
  if (!read(memberId)[logId]) return
  if (rootVm.isConnectNetwork) return void sendUnsent(memberId)
  const stop = watch(
    () => rootVm.isConnectNetwork,
    () => {
      stop()
      sendUnsent(memberId)
    },
  )
}

/** No later try changes the answer; but a member whose sign-in has run out comes back. */
const isRefusal = ({ status }: HttpResponse) => status >= 400 && status < 500 && status !== 401

/** Sends what earlier visits could not. What the server refuses is over; what does not arrive stays. */
export async function sendUnsent(memberId: string): Promise<void> {
  await Promise.all(lastCommits)
  const unsent = Object.entries(read(memberId)).filter(([logId]) => !running.has(logId))
  await Promise.all(
    unsent.map(async ([logId, body]) => {
      try {
        // The open course, where it is that section's, shows the progress at once.
        await rootVm.$store.dispatch('commitVideoProgress', { ...body, flush: true })
        forgetUnsent(memberId, logId)
      } catch (failure) {
        if (isRefusal(failure as HttpResponse)) forgetUnsent(memberId, logId)
      }
    }),
  )
}
