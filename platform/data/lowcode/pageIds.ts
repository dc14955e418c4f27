export const pageIds = {
  books: '186200000000001001',
  book: '186200000000001002',
  loans: '186200000000001003',
  components: '186200000000001004',
} as const
