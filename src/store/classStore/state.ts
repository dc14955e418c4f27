/** A picture of the album as the photo view shows it. */
export interface AlbumEntry {
  w: number
  h: number
  /** Full address. */
  src: string
  name: string
  createTime: number
  attachmentId: string
}

/** By the id of the task's item; "" if the trainee has not started it. */
export type TaskValues = Record<string, number | ''>

/** The open training class, and the member's role in it. */
export const classState = () => ({
  /** Entered as a lecturer, or as a class teacher. */
  is_lecturer: false,
  is_c_teacher: false,
  /** Whether the member is a lecturer, in whatever role they entered. */
  is_lecturer_role: false,
  is_c_teacher_role: false,
  jobStatus: {} as TaskValues,
  score: {} as TaskValues,
  photoData: [] as AlbumEntry[],
})
export type ClassState = ReturnType<typeof classState>
