interface TaskKind {
  /** On a task's card, and in a reminder. */
  name: string
  /** Where something is told to be completed. */
  completed: string
}

const live: TaskKind = {
  name: 'lkh.common.property.resourcetype.06',
  completed: 'lkh.common.property.resourcetype.06',
}
const learningPackage: TaskKind = { name: 'lkh.1065688', completed: 'lkh.common.property.resourcetype.21' }

/** Kinds of tasks as directors' lists number them, with their text keys. */
const taskKinds: Readonly<Record<number, TaskKind>> = {
  1: { name: 'lkh.105055', completed: 'lkh.common.property.resourcetype.01' },
  2: { name: 'lkh.105075', completed: 'lkh.common.property.resourcetype.02' },
  3: { name: 'lkh.105054', completed: 'lkh.common.property.resourcetype.04' },
  4: { name: 'lkh.105051', completed: 'lkh.common.property.resourcetype.05' },
  5: { name: 'lkh.203104', completed: 'lkh.subject.110610' },
  6: live,
  7: { name: 'lkh.exam.sort.02', completed: 'lkh.common.property.resourcetype.12' },
  8: learningPackage,
  9: { name: 'lkh.203050', completed: 'lkh.203050' },
  12: live,
  13: learningPackage,
}

/** The text key of a kind; the last one stands for tasks of several kinds, or of an unknown one. */
export const taskKindKey = (type: unknown, use: keyof TaskKind = 'name') =>
  taskKinds[Number(type)]?.[use] ?? 'lkh.subject.110622'
