import { defineConfig } from '@playwright/test'
import { findBrowser } from './build/browser.ts'

export default defineConfig({
  testDir: 'tests',
  globalSetup: './build/browser.ts',
  fullyParallel: true,
  workers: '100%',
  forbidOnly: Boolean(process.env.CI),
  retries: process.env.CI ? 1 : 0,
  reporter: process.env.CI ? 'list' : 'line',
  // Each step has its time; a journey has as many steps as it needs.
  timeout: 120_000,
  expect: { timeout: 10_000, toPass: { timeout: 10_000 } },
  webServer: {
    command: 'node node_modules/vite/bin/vite.js preview --port 0 --bypass-lock',
    wait: { stdout: /(?<site>http:\/\/[\w.:]+)/ },
  },
  use: {
    actionTimeout: 10_000,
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
