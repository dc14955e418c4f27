import { relative } from 'node:path'
import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import type pxToRem from 'postcss-pxtorem'
import Components from 'unplugin-vue-components/vite'
import { build, type Plugin, type ResolvedConfig, type Rolldown } from 'vite'

const root = fileURLToPath(new URL('..', import.meta.url))
const source = `${root}src/`

interface Script {
  entry: string
  global: string
  /** Where loaders look for it. */
  folder?: string
  /** A global that is no name in a script of its own. */
  alias?: string
}

const engine = 'engine/js/'
/** The scripts for other pages, by the names that their loaders know, and the global of each. */
const scripts = {
  'chunk-vendors': { entry: 'engine/scripts/vendors', global: 'engineVendors' },
  'chunk-common': { entry: 'engine/scripts/common', global: 'engineCommon' },
  engineApp: { entry: 'engine/scripts/engineApp', global: 'engineApp' },
  engineAppBranch: { entry: 'engine/scripts/engineAppBranch', global: 'engineAppBranch' },
  engineAppCenter: { entry: 'engine/scripts/engineAppCenter', global: 'engineAppCenter' },
  'i18nSdk.umd.min': { entry: 'engine/scripts/i18nSdk', global: 'i18nSdkScript' },
  'paas-render-designer-app.umd.min': {
    entry: 'lowcode/library/index',
    global: 'paasRenderDesignerApp',
    folder: 'lib/',
    alias: 'paas-render-designer-app',
  },
} satisfies Record<string, Script>
type Name = keyof typeof scripts
const folderOf = (name: Name) => (scripts[name] as Script).folder ?? engine

/** What a script takes from the page, from the client in it, and from the scripts that were loaded before. */
const vendors: Record<string, string> = {
  vue: 'Vue',
  vant: 'engineVendors.vant',
  'vant/es': 'engineVendors.vant',
  'swiper/vue': 'engineVendors.swiper',
  'swiper/modules': 'engineVendors.swiperModules',
}
const ofClient = [
  'vue-router',
  'vuex',
  'commons/addresses/addresses',
  'commons/addresses/files',
  'commons/covers/index',
  'commons/feedback/wayBack',
  'commons/http/client',
  'commons/http/emptyReply',
  'commons/http/response',
  'commons/member/behaviourPoints',
  'commons/member/sameMember',
  'commons/rootView',
  'commons/texts/i18n',
]
const ofCommon = [
  'components/BottomSheet.vue',
  'components/blocks/BlockGrid.vue',
  'components/blocks/CoverCard.vue',
  'components/blocks/HomeIndexSection.vue',
  'components/blocks/ThreeSwiperGrid.vue',
  'components/carousel/SwiperComponents.vue',
  'components/CImage.vue',
  'components/filter/bar/FilterBar.vue',
  'components/filter/bar/useCategoryFilter',
  'components/filter/bar/useTopicFilter',
  'components/list/ListInPage.vue',
  'components/list/usePagedList',
  'components/players/WebPlayer.vue',
  'components/record/RecordView.vue',
  'components/record/useRecord',
  'components/StatusComponents.vue',
  'components/TabsMenu.vue',
  'engine/scripts/http',
]

/** The module's place in the client, as the pages' records name it. */
const placeOf = (id: string) =>
  id.startsWith(source) ? relative(source, id.split('?')[0]!).replace(/\.ts$/, '') : id

function globalOf(name: Name, id: string): string | undefined {
  const place = placeOf(id)
  if (place === 'vue') return vendors.vue
  if (name === 'chunk-vendors') return undefined
  if (place in vendors) return vendors[place]
  // A control named by its own file.
  if (/^vant\/es\/[\w-]+$/.test(place)) return vendors.vant
  if (ofClient.includes(place)) return `lkhHostModules[${JSON.stringify(place)}]`
  if (name === 'chunk-common') return undefined
  return ofCommon.includes(place) ? `engineCommon.modules[${JSON.stringify(place)}]` : undefined
}

/** The first script has the styles of all controls. The large player stays away: there the phone's own one plays. */
const leftOut: Plugin = {
  name: 'left-out',
  enforce: 'pre',
  resolveId(id) {
    if (/^vant\/es\/.+\/style|^swiper\/css/.test(id)) return '\0no-styles'
    return id === 'hls.js' ? '\0no-player' : undefined
  },
  load(id) {
    if (id === '\0no-player') return 'export default { isSupported: () => false }'
    return id === '\0no-styles' ? '' : undefined
  },
}

async function buildScript(name: Name, { css, build: { target, cssTarget } }: ResolvedConfig) {
  const { entry, global, alias }: Script = scripts[name]
  const outside: Plugin = {
    name: 'outside',
    enforce: 'pre',
    async resolveId(id, importer) {
      if (!importer || id.startsWith('\0')) return undefined
      const found = globalOf(name, id) ? { id } : await this.resolve(id, importer, { skipSelf: true })
      return found && globalOf(name, found.id) ? { id: placeOf(found.id), external: true } : undefined
    },
  }
  const output = (await build({
    configFile: false,
    root,
    publicDir: false,
    logLevel: 'warn',
    resolve: { alias: { '@': source.slice(0, -1) } },
    define: { 'process.env.NODE_ENV': '"production"', __VUE_OPTIONS_API__: 'true' },
    css: { postcss: css.postcss as { plugins: ReturnType<typeof pxToRem>[] } },
    plugins: [
      outside,
      ...(name === 'chunk-vendors' ? [] : [leftOut]),
      vue(),
      Components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    ],
    build: {
      write: false,
      target,
      cssTarget,
      cssCodeSplit: false,
      lib: {
        entry: `${source}${entry}.ts`,
        formats: ['iife'],
        name: global,
        fileName: () => `${name}.js`,
        cssFileName: name,
      },
      rolldownOptions: {
        output: {
          exports: 'named',
          codeSplitting: false,
          globals: (id: string) => globalOf(name, id) ?? id,
          // Where the client or an earlier script has it already, this one does nothing.
          banner: `if (!window.${global}) {`,
          footer: alias ? `window[${JSON.stringify(alias)}] = ${global}}` : '}',
        },
      },
    },
  })) as Rolldown.RolldownOutput[]
  return output[0]!.output
}

/**
 * Personal pages look for some of them beside the client. They ask for the common parts first, which need the controls:
 * so these go along.
 */
const ofPersonalPages: Partial<Record<Name, readonly Name[]>> = {
  'chunk-common': ['chunk-vendors', 'chunk-common'],
  engineAppCenter: ['engineAppCenter'],
  'i18nSdk.umd.min': ['i18nSdk.umd.min'],
}

/** Builds the engine for other pages too: beside the client, and while developing when a page first asks for it. */
export function engineScripts(): Plugin {
  let config: ResolvedConfig
  const made = new Map<Name, ReturnType<typeof buildScript>>()
  const get = (name: Name) => {
    const output = made.get(name) ?? buildScript(name, config)
    made.set(name, output)
    return output
  }
  /** The code or the styles of several scripts, one behind the other. */
  async function textOf(names: readonly Name[], type: string) {
    const files = (await Promise.all(names.map(get))).flat()
    return files
      .filter(({ fileName }) => fileName.endsWith(`.${type}`))
      .map(file => (file.type === 'chunk' ? file.code : file.source))
      .join('\n')
  }
  return {
    name: 'engine-scripts',
    configResolved: resolved => void (config = resolved),
    configureServer(server) {
      server.middlewares.use(async (request, response, next) => {
        const path = request.url!.split('?')[0]!
        const [, name = '', type = ''] =
          path.match(/\/(?:engine\/js|static\/lib)\/([\w.-]+)\.(js|css)$/) ?? []
        if (!(name in scripts)) return next()
        const own = !path.includes('/static/') && ofPersonalPages[name as Name]
        response.setHeader('content-type', type === 'js' ? 'text/javascript' : 'text/css')
        response.end(await textOf(own || [name as Name], type))
      })
    },
    async generateBundle() {
      if (config.command !== 'build' || config.build.ssr) return
      const emit = async (fileFolder: string, name: string, names: readonly Name[]) => {
        for (const type of ['js', 'css']) {
          const source = await textOf(names, type)
          if (source) this.emitFile({ type: 'asset', fileName: `${fileFolder}${name}.${type}`, source })
        }
      }
      await Promise.all([
        ...(Object.keys(scripts) as Name[]).map(name => emit(`static/${folderOf(name)}`, name, [name])),
        ...Object.entries(ofPersonalPages).map(([name, names]) => emit(engine, name, names)),
      ])
    },
  }
}
