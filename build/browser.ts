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
export function findBrowser(): string {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const found = process.env.CHROMIUM || names.flatMap((name) => folders.map((folder) => join(folder, name))).find(runs)
  if (found) return found
  throw new Error(
    'The journeys need a Chromium. Install one (Debian and Ubuntu: apt-get install chromium), ' +
      'or name yours: CHROMIUM=/path/to/chrome npm test',
  )
}
