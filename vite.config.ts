import vue from '@vitejs/plugin-vue'
import { readdirSync, readFileSync, renameSync, rmSync } from 'node:fs'
import { posix } from 'node:path'
import type { EnvironmentOptions, Plugin, Rolldown } from 'vite'
import { defineConfig } from 'vitest/config'
import { filesAhead, joined, target } from './build/ahead.ts'
import { controlStyles } from './build/controls.ts'
import { offline } from './build/offline.ts'
import { simulator } from './simulator/plugin.ts'

const stamp = Date.now()

/** Each front end is a build of its own, with the start pages that it is opened at. */
const fronts = {
  new: ['index.html'],
  old: ['index.html'],
  remoteSetting: ['index.html'],
  'remoteSetting/miniInvSet': ['index.html'],
  chat: ['onlineChat.html', 'web/onlineChat.html'],
}

/** Texts that a start page asks for before its code is there. */
const catalogs: Record<string, string[]> = {
  new: readdirSync('new/catalogs').filter((file) => file.endsWith('.json')),
  remoteSetting: ['en_US.json'],
}

/** What lines of inverters are put together from comes as one file, and what they say in common as one for each language. */
const shared: Rolldown.CodeSplittingGroup = {
  name: (id) =>
    /\/models\/(?:blocks|families)\/.*?(\w\w_\w\w)\.json$/.exec(id)?.[1] ?? /\/models\/(blocks)\//.exec(id)?.[1],
  includeDependenciesRecursively: false,
}

const environments = Object.entries(fronts).map(([folder, pages]): [string, EnvironmentOptions] => [
  folder.replace('/', '_'),
  {
    consumer: 'client',
    build: {
      emptyOutDir: false,
      assetsDir: `${folder}/assets`,
      license: { fileName: `${folder}/licenses.md` },
      rolldownOptions: {
        input: pages.map((page) => `${folder}/${page}`),
        output: { codeSplitting: folder === 'new' ? joined('new') : { groups: [shared] } },
        checks: { ineffectiveDynamicImport: false }, // what comes late to one page may come along with another
      },
    },
  },
])

/** What is not code but belongs to a build: its stamp, the texts, and the settings beside each start page. */
const beside: Plugin = {
  name: 'beside',
  apply: 'build',
  generateBundle() {
    const folder = posix.dirname(this.environment.config.build.assetsDir) as keyof typeof fronts
    const emit = (fileName: string, source: string) => this.emitFile({ type: 'asset', fileName, source })
    emit(`${folder}/version.json`, JSON.stringify({ version: stamp }))
    if (folder === 'new') emit('new/sw.js', readFileSync('new/sw.js', 'utf8'))
    for (const file of catalogs[folder] ?? [])
      emit(`${folder}/catalogs/${file}`, JSON.stringify(JSON.parse(readFileSync(`${folder}/catalogs/${file}`, 'utf8'))))
    for (const place of new Set(fronts[folder].map((page) => posix.join(folder, posix.dirname(page)))))
      emit(`${place}/settings.js`, readFileSync('settings.js', 'utf8'))
  },
}

const define = {
  __BUILD__: stamp,
  __VUE_OPTIONS_API__: false,
  'import.meta.env.CATALOGS': JSON.stringify(catalogs.new!.map((file) => posix.basename(file, '.json'))),
}

export default defineConfig(({ command }) => ({
  base: './',
  appType: 'mpa',
  define,
  plugins: [
    vue(),
    controlStyles(),
    beside,
    filesAhead(define),
    offline('remoteSetting/miniInvSet', stamp),
    simulator(),
  ],
  server: { host: '127.0.0.1', cors: false },
  preview: { host: '127.0.0.1', cors: false },
  build: { target, chunkSizeWarningLimit: 1000 },
  // The one that reads documents; no front end finds files beside its folder.
  worker: { rolldownOptions: { output: { entryFileNames: 'old/assets/[name]-[hash].js' } } },
  optimizeDeps: {
    entries: [
      '{new,old,remoteSetting,chat}/**/*.html',
      '{new,old,remoteSetting,accessories,device,components}/**/*.vue',
    ],
  },
  test: {
    setupFiles: 'tests/browser.ts',
    include: ['**/*.test.ts'],
    exclude: ['node_modules', 'dist', 'tests'],
    isolate: false,
    // Some read hundreds of files, which takes a busy machine more than the usual five seconds.
    testTimeout: 60_000,
  },
  experimental: {
    // A built folder can stand anywhere: its pages name their files from where they are.
    renderBuiltUrl: (file, { hostId, hostType }) =>
      hostType === 'html' ? `./${posix.relative(posix.dirname(hostId), file)}` : { relative: true },
  },
  ...(command === 'build' && {
    environments: Object.fromEntries(environments),
    builder: {
      sharedConfigBuild: true,
      async buildApp(builder) {
        rmSync('dist', { recursive: true, force: true })
        await Promise.all(environments.map(([name]) => builder.build(builder.environments[name]!)))
        renameSync('dist/remoteSetting', 'dist/old/remoteSetting')
      },
    },
  }),
}))
