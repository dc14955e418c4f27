/** Inserting a page is a jump whose target is a component of this page. */
export { default } from './jumpPage'
