/*
 * Gives TypeScript callers of `replies.mjs` the platform's own `Replies` type.
 */
import type { Replies } from '../platform/core/replies'

export function readReplies(files?: string[]): Replies
