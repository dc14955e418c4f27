declare module 'virtual:empty-replies' {
  /** By path: what stands for an empty reply to a read and to a write. */
  const empties: Record<string, [read?: object | null, written?: object | null]>
  export default empties
}
