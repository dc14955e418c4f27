/** Progress that closed views are still sending. The next course waits for it, so that its progress is not stale. */
const lastCommits = new Set<Promise<unknown>>()

export function awaitLast(commit: Promise<unknown>): Promise<unknown> {
  const last = commit.finally(() => lastCommits.delete(last))
  lastCommits.add(last)
  return last
}

export const lastCommitsSettled = () => Promise.all(lastCommits)
