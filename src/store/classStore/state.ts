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

/** By the id of what a task opens; "" where the trainee has not begun it. */
export type TaskValues = Record<string, number | ''>

/** The training class that is open, and how the member entered it. */
export const classState = () => ({
  /** Entered as its lecturer, or as its class teacher. */
  is_lecturer: false,
  is_c_teacher: false,
  /** The member is one, however the class was entered. */
  is_lecturer_role: false,
  is_c_teacher_role: false,
  jobStatus: {} as TaskValues,
  score: {} as TaskValues,
  photoData: [] as AlbumEntry[],
})
export type ClassState = ReturnType<typeof classState>
