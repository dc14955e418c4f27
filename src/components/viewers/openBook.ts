import createBook from '@likecoin/epub-ts'
import { markRaw } from 'vue'

/*
 * Imports the package together with something of the client, so that the build keeps shared helpers in the entry script.
 * Otherwise they would get a file of their own, which every start would have to load.
 */
export const openBook = () => markRaw(createBook())
