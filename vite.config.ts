import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import pxToRem from 'postcss-pxtorem'
import { ElementPlusResolver } from 'unplugin-vue-components/resolvers'
import Components from 'unplugin-vue-components/vite'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { localPlatform } from './platform/vitePlugin.ts'
import { clientBase } from './src/commons/settings/clientBase.ts'
import { chunks, pageFiles } from './tools/chunks.ts'
import { emptyRepliesModule } from './tools/emptyReplies.ts'
import { engineScripts } from './tools/engineScripts.ts'
import { firstFiles } from './tools/firstFiles.ts'
import { iconFiles } from './tools/iconFiles.ts'
import { iconFontFile } from './tools/iconFont.ts'
import { kitControls } from './tools/kitControls.ts'
import { olderViews } from './tools/olderViews.ts'
import { pdfFiles } from './tools/pdfFiles.ts'
import { signInPages } from './tools/signInPages.ts'
import { wholeFiles } from './tools/wholeFiles.ts'
import { textCatalogue } from './tools/textsPlugin.ts'

const kit = VantResolver()

/** Each control of the kit from its own file: a page then names just those that it draws. */
function ownFile(name: string) {
  const found = kit.resolve(name)
  const style = found?.sideEffects
  return found && typeof style === 'string' ? { ...found, from: style.replace('/style/index', '') } : found
}

/** The store asks only at run time whether it serves developer tools: its part of them would come with every start. */
const leanStore: Plugin = {
  name: 'lean-store',
  apply: 'build',
  transform: {
    filter: { id: /vuex\.esm-bundler/ },
    handler: code => code.replace('if (useDevtools)', 'if (false)'),
  },
}

export default defineConfig({
  base: clientBase,
  plugins: [
    vue(),
    leanStore,
    Components({
      dirs: [],
      dts: false,
      resolvers: [{ type: 'component', resolve: ownFile }, ElementPlusResolver()],
    }),
    iconFiles(),
    iconFontFile(),
    olderViews(),
    wholeFiles(pageFiles),
    localPlatform(),
    pdfFiles(),
    textCatalogue(),
    emptyRepliesModule(),
    engineScripts(),
    firstFiles(),
    signInPages(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  // Only templates name most controls. Found page by page, each would reload the client of whoever opens it first.
  optimizeDeps: { entries: ['index.html', 'src/**/*.{ts,vue}', '!src/**/*.test.ts'], include: kitControls() },
  css: {
    postcss: {
      // Sizes are written as pixels of a 375-pixel screen, whose root font is 23.4375 px.
      plugins: [
        pxToRem({
          rootValue: 23.4375,
          propList: ['*'],
          minPixelValue: 2,
          exclude: /src\/(designer|signin|lowcode\/panel)\/|\/control\//,
        }),
      ],
    },
  },
  build: {
    target: 'es2020',
    // The README names them, too.
    cssTarget: ['chrome87', 'ios14.5'],
    chunkSizeWarningLimit: 1000,
    rolldownOptions: { output: { codeSplitting: { groups: chunks } } },
  },
  test: {
    environment: 'happy-dom',
    // Threads start sooner than processes and share what they have compiled.
    pool: 'threads',
    include: ['{src,platform,tools}/**/*.test.ts'],
    setupFiles: ['tests/unitSetup.ts'],
    // Only what hangs gets this far, also on a busy machine.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    // Its style sheets are imported, which only the build understands.
    server: { deps: { inline: ['vant'] } },
  },
})
