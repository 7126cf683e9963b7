import { defineConfig } from '@playwright/test'
import { findBrowser } from './build/browser.ts'

/** What an answer takes on average, in a run on a bad network. */
const lag = Number(process.env.LAG ?? 0)
const patience = 10_000 + 20 * lag

export default defineConfig({
  testDir: 'tests',
  globalSetup: './build/browser.ts',
  fullyParallel: true,
  workers: '100%',
  forbidOnly: Boolean(process.env.CI),
  retries: process.env.CI ? 1 : 0,
  reporter: process.env.CI ? 'list' : 'line',
  // Each step has its time; a journey has as many steps as it needs.
  timeout: 120_000 + 200 * lag,
  expect: { timeout: patience, toPass: { timeout: patience } },
  webServer: {
    command: 'node node_modules/vite/bin/vite.js preview --port 0 --bypass-lock',
    wait: { stdout: /(?<site>http:\/\/[\w.:]+)/ },
  },
  use: {
    actionTimeout: patience,
    baseURL: process.env.SITE,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    serviceWorkers: 'block',
    // A tap on a page that still slides in falls beside its aim.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: findBrowser() },
  },
})
