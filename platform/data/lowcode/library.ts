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

/** The libraries that draw personal pages, by the names of their files. */
export const engineLibraries: Record<string, string> = {
  'chunk-common': 'window["chunk-common"] = {}',
  'chunk-vendors': 'window["chunk-vendors"] = {}',
  'i18nSdk.umd.min':
    'window.i18nSdk = class { constructor({ lang }) { this.lang = lang } async getTagDict() { return {} } }',
  enginePc: 'window.enginePc = {}',
  engineAppCenter: shelfLibrary.replace('NAME', 'engineAppCenter'),
  engineAppCenterConfig: 'window.engineAppCenterConfig = {}',
  enginePcCenter: shelfLibrary.replace('NAME', 'enginePcCenter'),
  enginePcCenterConfig: 'window.enginePcCenterConfig = {}',
}
