/** Loads the page anew. */
export default () => location.reload()
