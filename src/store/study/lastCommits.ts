/** Last commits of views that are gone: the next opening of a course starts from what they say. */
const lastCommits = new Set<Promise<unknown>>()

export function awaitLast(commit: Promise<unknown>): Promise<unknown> {
  const last = commit.finally(() => lastCommits.delete(last))
  lastCommits.add(last)
  return last
}

export const lastCommitsSettled = () => Promise.all(lastCommits)
