import type { Platform } from '../../types'
import { lecturerCenter } from './center'
import { ownLecturerPages } from './ownPages'
import { publicLecturerPages } from './publicPages'
import { teachingRecord } from './record'

/** The company's lecturers: how members see them, and what they see of their own teaching. */
export function lecturers(platform: Platform) {
  const record = teachingRecord(platform)
  publicLecturerPages(platform, record)
  lecturerCenter(platform, record)
  ownLecturerPages(platform, record)
}
