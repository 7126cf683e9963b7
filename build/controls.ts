import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { posix } from 'node:path'
import type { Plugin } from 'vite'

const require = createRequire(import.meta.url)

/** ImagePreview lies in image-preview, and so does showImagePreview. */
const folder = (name: string) =>
  name
    .replace(/^show/, '')
    .replace(/(?!^)[A-Z]/g, (letter) => `-${letter}`)
    .toLowerCase()

/** The style sheets that a control needs, its own last. */
function styles(control: string): string[] {
  try {
    const list = readFileSync(require.resolve(`vant/es/${control}/style/index.mjs`), 'utf8')
    return [...list.matchAll(/"([^"]+\.css)"/g)].map(([, file]) => posix.join('vant/es', control, 'style', file!))
  } catch {
    return []
  }
}

/**
 * Brings the styles of every control that a file imports from the kit. The kit's icon font alone would weigh
 * more than all of them: base/icons.css draws the few icons that its controls use.
 */
export const controlStyles = (): Plugin => ({
  name: 'control-styles',
  enforce: 'post',
  transform: {
    filter: { id: { include: /\.(ts|vue)(\?|$)/, exclude: /node_modules/ }, code: /from\s*["'][^"']*vant/ },
    handler(code) {
      const names = [
        ...code.matchAll(/import\s*\{([^}]*)\}\s*from\s*["'](?:vant|[^"']*\/vant\.js[^"']*)["']/g),
      ].flatMap(([, list]) => list!.split(',').map((name) => name.trim().split(/\s+as\s+/)[0]!))
      const files = new Set(names.filter(Boolean).flatMap((name) => styles(folder(name))))
      if (!files.size) return
      const imports = [...files].map(
        (file) => `import '${file === 'vant/es/icon/index.css' ? '/base/icons.css' : file}';`,
      )
      // First, so that our own rules win wherever they weigh the same.
      return { code: `${imports.join('')}${code}`, map: null }
    },
  },
})
