import type { Operation } from './operations'

/** Ends the run. */
export default (() => false) satisfies Operation<'stopActions'>
