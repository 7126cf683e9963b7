import { execFileSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function runs(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** The Chromium for the journeys: the one in the variable CHROMIUM, or else the first on the PATH. */
export function findBrowser(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return process.env.CHROMIUM || names.flatMap((name) => folders.map((folder) => join(folder, name))).find(runs)
}

const debians =
  'apt-get update -qq && apt-get install -y -qq --no-install-recommends ' +
  'chromium-headless-shell fonts-noto-core fonts-noto-cjk'
const playwrights = 'npx playwright install chromium-headless-shell'

/** Where there is none: a container gets Debian's, everybody else the one that Playwright keeps for itself. */
export default function installBrowser() {
  if (findBrowser()) return
  const isRoot = process.getuid?.() === 0
  execFileSync(isRoot ? `${debians} || ${playwrights} --with-deps` : playwrights, {
    shell: true,
    stdio: 'inherit',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  })
}
