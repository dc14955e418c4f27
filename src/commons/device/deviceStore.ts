import localforage from 'localforage'

/** The larger key-value store on the device, for what local storage is too small or too public for. */
export const deviceStore = localforage.createInstance({ name: 'lkh', storeName: 'client' })
