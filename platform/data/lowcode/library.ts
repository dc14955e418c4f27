/** A component library of somebody else, as a page loads it at run time. */
export const readingLibrary = `(() => {
  const { h } = window.Vue
  const ReadingStreak = {
    props: ['compData', 'trigFunc'],
    render() {
      const { days } = this.compData.compAttr
      return h('div', { style: { display: 'flex', gap: '6px', justifyContent: 'center' } },
        Array.from({ length: 7 }, (_, day) => h('i', {
          title: 'day ' + (day + 1),
          style: {
            width: '1.6em', height: '1.6em', borderRadius: '50%',
            background: day < days ? 'var(--accent)' : 'var(--line)',
          },
        })))
    },
  }
  window['reading-outer-component-library'] = {
    default: { install: app => app.component('reading-streak', ReadingStreak) },
  }
})()`

const shelfLibrary = `window.NAME = {
  default: {
    install(app, { store, axios }) {
      const { h } = window.Vue
      app.component('reading-shelf', { props: ['params', 'preview'], render: () => h('p', store && axios ? '我的书架' : '') })
    },
  },
}`

/** Libraries of personal pages that others wrote, by the names of their files; the client's own lie beside it. */
export const engineLibraries: Record<string, string> = {
  // Its controls have come with the common parts.
  'chunk-vendors': 'window["chunk-vendors"] = {}',
  enginePc: 'window.enginePc = {}',
  engineAppCenterConfig: shelfLibrary.replace('NAME', 'engineAppCenterConfig'),
  enginePcCenter: shelfLibrary.replace('NAME', 'enginePcCenter'),
  enginePcCenterConfig: 'window.enginePcCenterConfig = {}',
}
