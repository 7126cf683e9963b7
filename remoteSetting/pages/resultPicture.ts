import { t } from '../../base/words.ts'
import { columns, resultsOf, type Phase } from '../shell/selfTest.ts'

const width = 720
const row = 36

/** The results as a picture, one table below the other. */
export function resultPicture(words: number[], phases: readonly Phase[]) {
  const tables = phases.map((phase, index) => [
    [`${t('Phase')} ${phase}`],
    columns.map((column) => column && t(column)),
    ...resultsOf(words, index).map(({ name, cells, passed }) => [name, ...cells, passed ? 'Pass' : '-']),
  ])
  const lines = [[t('Self_Test_Results')], [`SN ${sessionStorage.getItem('sn') ?? ''}`], ...tables.flat()]

  const canvas = document.createElement('canvas')
  canvas.width = width * 2
  canvas.height = (lines.length + 1) * row * 2
  const pen = canvas.getContext('2d')!
  pen.scale(2, 2)
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, width, canvas.height)
  pen.fillStyle = 'black'
  for (const [y, cells] of lines.entries()) {
    pen.font = `${cells.length === 1 ? 'bold 16px' : '14px'} system-ui, sans-serif`
    const step = (width - 48) / columns.length
    for (const [x, cell] of cells.entries()) pen.fillText(String(cell ?? '-'), 24 + x * step, (y + 1) * row, width)
  }
  return canvas.toDataURL('image/png', 1)
}
