const icons: Record<string, string> = {
  home: 'house',
  'business-home': 'house',
  course: 'book-open',
  subject: 'layers',
  classlist: 'users',
  gensee: 'radio',
  live: 'radio',
  exam: 'clipboard-check',
  research: 'message-square-text',
  knowledge: 'library',
  'knowledge-operation': 'newspaper',
  ask: 'message-circle',
  match: 'medal',
  new: 'newspaper',
  recommend: 'compass',
  discovery: 'compass',
  jumpOut: 'compass',
  integralMall: 'gift',
  center: 'layout-grid',
  'task-study': 'notebook-pen',
  'task-todo': 'notebook-pen',
  profile: 'user',
}

/** The icon of the page that a tab leads to: "/home/course", or the home itself. */
export function tabIcon(url: string): string | undefined {
  const [, home = '', page = home] = url.split('/')
  return icons[page]
}
