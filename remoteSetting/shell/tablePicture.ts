const width = 720
const row = 36

type Cell = string | number | undefined

/** Lines of a table as a picture, a PNG data address. A line of one cell is a heading. */
export function tablePicture(lines: Cell[][]) {
  const columns = Math.max(...lines.map((cells) => cells.length))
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
    const step = (width - 48) / columns
    for (const [x, cell] of cells.entries()) pen.fillText(String(cell ?? '-'), 24 + x * step, (y + 1) * row, width)
  }
  return canvas.toDataURL('image/png', 1)
}
