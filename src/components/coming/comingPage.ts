/** Stands in a route table until the page of that route is built. */
export const comingPage = () => import('./NotAvailable.vue')
