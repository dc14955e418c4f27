/*
 * The default export writes the types to a JSON file in the cache folder, and `typedReplies`
 * parses that file anew at each call, so the writer has to run first.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Replies } from '../../../platform/core/replies'
import { readReplies } from '../../../tools/replies.mjs'

const file = fileURLToPath(new URL('../../../node_modules/.cache/replies.json', import.meta.url))

/** Reads the types of the platform's replies once for all journeys. */
export default function readTypes() {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, JSON.stringify(readReplies()))
}

export const typedReplies = (): Replies => JSON.parse(readFileSync(file, 'utf8'))
