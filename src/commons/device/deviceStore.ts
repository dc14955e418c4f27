import localforage from 'localforage'

/** A larger key-value store (IndexedDB), for what is too large for local storage or should not be readable there. */
export const deviceStore = localforage.createInstance({ name: 'lkh', storeName: 'client' })
