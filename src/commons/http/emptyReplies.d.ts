declare module 'virtual:empty-replies' {
  /** For each path, what replaces an empty response to a read and to a write. */
  const empties: Record<string, [read?: object | null, written?: object | null]>
  export default empties
}
