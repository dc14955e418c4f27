import { defineConfig } from '@playwright/test'
import { findChromium } from './tools/chromium.mjs'

export default defineConfig({
  testDir: 'tests/journeys',
  globalSetup: './tests/journeys/support/replies.ts',
  fullyParallel: true,
  // Each browser keeps more than one processor busy.
  workers: '75%',
  retries: 0,
  // Only what hangs gets this far: a busy machine may be ten times as slow as an idle one.
  timeout: 300_000,
  expect: { timeout: 60_000 },
  reporter: [['list']],
  use: {
    actionTimeout: 60_000,
    // Recording takes more than the journeys themselves: `npx playwright test --trace retain-on-failure <file>`.
    trace: 'off',
    screenshot: 'only-on-failure',
    // The page's style sheet then does without transitions.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: findChromium(),
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--autoplay-policy=no-user-gesture-required',
        // A camera with a moving picture, which every page may use.
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
      ],
    },
  },
})
