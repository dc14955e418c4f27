import type { Operation } from './operations'

export default (() => false) satisfies Operation<'stopActions'>
