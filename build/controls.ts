import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { posix } from 'node:path'
import type { Plugin } from 'vite'

const require = createRequire(import.meta.url)

/** The folder of a control: image-preview for both ImagePreview and showImagePreview. */
const folder = (name: string) =>
  name
    .replace(/^show/, '')
    .replace(/(?!^)[A-Z]/g, (letter) => `-${letter}`)
    .toLowerCase()

/** The style sheets of a control, including those of the controls that it uses. */
function styles(control: string): string[] {
  try {
    const list = readFileSync(require.resolve(`vant/es/${control}/style/index.mjs`), 'utf8')
    return [...list.matchAll(/"([^"]+\.css)"/g)].map(([, file]) => posix.join('vant/es', control, 'style', file!))
  } catch {
    return []
  }
}

/**
 * Imports the styles of every control that a file imports from the kit. base/icons.css replaces the kit's icon font,
 * which is larger than all of these styles.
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
      // At the beginning, so that our own rules come later and win.
      return { code: `${imports.join('')}${code}`, map: null }
    },
  },
})
