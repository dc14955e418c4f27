/**
 * How the built client's code comes in files. Without HTTP/2 a browser has six connections to a server, so that many
 * small files make people wait: the pages that are opened most come in two.
 */
export const chunks = [
  { name: 'client', tags: ['$initial' as const], priority: 3 },
  // What pages of all areas are built from. Whatever only some areas share stays with their pages.
  {
    name: 'blocks',
    test: /src\/(api|commons)\/|src\/components\/(\w+\.\w+|form\/|list\/)|\/(vant|lucide-vue-next)\//,
    minShareCount: 2,
    priority: 2,
  },
  { name: 'home', test: /src\/pages\/home\/Home(Shell|Index)|src\/store\/home\/actions/, priority: 1 },
  {
    name: 'course',
    test: /src\/pages\/study\/course\/detail\/index|src\/store\/study\/actions/,
    priority: 1,
  },
]
