import type { UploadedFile } from '@/api/records'
import { fromJson } from '../device/fromJson'
import { toMedia, type UploadedMedia } from './uploadedMedia'

export interface UploadProgress {
  /** As a percentage. */
  videoProgress: number
  /** Sent bytes. */
  count: number
  /** All bytes. */
  total: number
}

/** What happens after the picker was opened. Recorded videos have a second "uploaded" for their cover picture. */
export type MediaAnswer =
  | { state: 'started' }
  | { state: 'progress'; progress: UploadProgress }
  | { state: 'uploaded'; files: UploadedMedia[] }
  | { state: 'failed'; message?: string }
  | { state: 'cancelled' }

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null

/**
 * Normalises the shells' answers, which are codes, texts, single records, lists, or lists of lists. The code 0 means
 * "failed" on Android and "started" on iOS.
 */
export function readMediaAnswer(answer: unknown, platform: 'android' | 'ios'): MediaAnswer {
  const value = typeof answer === 'string' ? fromJson<unknown>(answer, undefined) : answer
  switch (value) {
    case 1:
      return { state: 'started' }
    case 0:
      return { state: platform === 'ios' ? 'started' : 'failed' }
    case -1:
      return { state: 'cancelled' }
  }
  if (!isRecord(value)) return { state: 'failed' }
  if ('videoProgress' in value) return { state: 'progress', progress: value as UploadProgress }
  return { state: 'uploaded', files: ([value].flat(2).filter(isRecord) as UploadedFile[]).map(toMedia) }
}
