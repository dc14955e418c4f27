/**
 * Gives the build with the inlined engine the main package's types.
 */
declare module 'sql.js/dist/sql-wasm-inline.js' {
  export { default } from 'sql.js'
}
