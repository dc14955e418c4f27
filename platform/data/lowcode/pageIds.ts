export const pageIds = {
  books: '186200000000001001',
  book: '186200000000001002',
  loans: '186200000000001003',
  components: '186200000000001004',
  wish: '186200000000001005',
  desk: '186200000000001006',
  trainingClass: '186200000000001007',
  circles: '186200000000001021',
  circle: '186200000000001022',
  circleAtDesk: '186200000000001023',
<<<<<<< HEAD
  signUp: '186200000000001071',
  signUpAtDesk: '186200000000001072',
  mixed: '186200000000001073',
=======
  signUp: '186200000000001051',
  signUpAtDesk: '186200000000001052',
  mixed: '186200000000001053',
  ledger: '186200000000001061',
  longLedger: '186200000000001062',
  order: '186200000000001063',
  titles: '186200000000001064',
>>>>>>> cc5ae344 (Configured pages have tables, trees and form tables; the book corner has a ledger and an order form)
  practice: '186200000000001031',
  long: '186200000000001032',
  hazards: '186200000000001041',
  hazard: '186200000000001042',
  hazardAtDesk: '186200000000001043',
  hazardReport: '186200000000001044',
  equipment: '186200000000001045',
  learnerPhone: '186200000000001061',
  learnerDesktop: '186200000000001062',
  directorPhone: '186200000000001063',
  directorDesktop: '186200000000001064',
  actions: '186200000000001051',
  actionsAtDesk: '186200000000001052',
} as const

if (new Set(Object.values(pageIds)).size < Object.keys(pageIds).length)
  throw new Error('Two configured pages have one id')
