import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { fileURLToPath } from 'node:url'
import { build, type Plugin, type ResolvedConfig } from 'vite'

/** Messengers and portals open the same small page by these names, beside the client. */
const names = [
  'auth',
  'auth2',
  'common-auth',
  'common-dingtalk-auth',
  'common-workwechat-auth',
  'dingtalk-auth',
  'free-auth',
  'oauth2-center',
  'wechat-auth',
  'welink-oauth',
  'work-wechat-auth',
]
const template = 'src/signin/page.html'
const root = fileURLToPath(new URL('..', import.meta.url))

/** What a deployment sets stands in `index.html` alone, and is copied from there. */
function withDeployment(html: string) {
  const [script] = /<script>\s*window\.start[\s\S]*?<\/script>/.exec(
    readFileSync(`${root}index.html`, 'utf8'),
  )!
  return html.replace('</title>', title => `${title}\n    ${script}`)
}

/** Turns the one built page into all of them. */
const underAllNames: Plugin = {
  name: 'sign-in-names',
  transformIndexHtml: { order: 'pre', handler: withDeployment },
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const page = bundle[template]
      if (page?.type !== 'asset') return
      delete bundle[template]
      for (const name of names)
        this.emitFile({ type: 'asset', fileName: `${name}.html`, source: page.source })
    },
  },
}

/** The page is built by itself, so that it shares no file with the client and stays small. */
export function signInPages(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'sign-in-pages',
    configResolved: resolved => void (config = resolved),
    configureServer(server) {
      const pattern = new RegExp(`^${config.base}(${names.join('|')})\\.html(\\?|$)`)
      server.middlewares.use(async (request, response, next) => {
        if (!pattern.test(request.url!)) return next()
        const html = readFileSync(root + template, 'utf8').replace('./main.ts', '/src/signin/main.ts')
        response.setHeader('content-type', 'text/html; charset=utf-8')
        response.end(
          await server.transformIndexHtml(`/${template}`, withDeployment(html), request.originalUrl),
        )
      })
    },
    async closeBundle() {
      if (config.command !== 'build' || config.build.ssr) return
      await build({
        configFile: false,
        root,
        base: config.base,
        publicDir: false,
        logLevel: 'warn',
        resolve: { alias: { '@': `${root}src` } },
        plugins: [underAllNames],
        build: {
          target: config.build.target,
          outDir: resolve(config.root, config.build.outDir),
          emptyOutDir: false,
          modulePreload: false,
          rolldownOptions: { input: root + template },
        },
      })
    },
  }
}
