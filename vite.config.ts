import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import pxToRem from 'postcss-pxtorem'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { localPlatform } from './platform/vitePlugin.ts'
import { clientBase } from './src/commons/settings/clientBase.ts'
import { textCatalogue } from './tools/textsPlugin.ts'

export default defineConfig({
  base: clientBase,
  plugins: [
    vue(),
    Components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    localPlatform(),
    textCatalogue(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  css: {
    postcss: {
      // Sizes are written as pixels of a 375-pixel screen, whose root font is 23.4375 px.
      plugins: [
        pxToRem({
          rootValue: 23.4375,
          propList: ['*'],
          minPixelValue: 2,
          exclude: /src\/(designer|signin)\//,
        }),
      ],
    },
  },
  build: { target: 'es2020', chunkSizeWarningLimit: 1000 },
  test: {
    environment: 'happy-dom',
    // Threads start sooner than processes and share what they have compiled.
    pool: 'threads',
    include: ['{src,platform,tools}/**/*.test.ts'],
    setupFiles: ['tests/unitSetup.ts'],
    testTimeout: 30_000,
    // Its style sheets are imported, which only the build understands.
    server: { deps: { inline: ['vant'] } },
  },
})
