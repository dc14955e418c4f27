/** The same into a nested page. */
export { default } from './jumpPage'
