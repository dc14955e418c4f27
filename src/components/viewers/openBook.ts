import createBook from '@likecoin/epub-ts'
import { markRaw } from 'vue'

/*
 * With something of the client beside it, the package shares the helpers that the build keeps in the entry script.
 * Alone it would have them in a file of their own, for which every start has to wait.
 */
export const openBook = () => markRaw(createBook())
