import type { Words } from '../../device/places.ts'

/** The device keeps six words for each stage, below each other in these tables. */
const first = 160
const rows = 6

const tables = [
  { value: 'V', unit: 'V', scale: 10, stages: ['59.S1', '59.S2', '27.S1', '27.S2'] },
  { value: 'F', unit: 'Hz', scale: 100, stages: ['81>.S1', '81<.S1', '81>.S2', '81<.S2'] },
]
const verdicts = ['-', 'Pass', 'Fail']

const count = tables.flatMap(({ stages }) => stages).length * rows
/** All of these are guesses. */
export const resultRegisters = Array.from({ length: count }, (_, index) => first + index)

/** What the interface protection of each stage measured: thresholds and trip values, their times, and the verdict. */
export const resultsOf = (at: Words) =>
  tables.map(({ value, unit, scale, stages }, table) => {
    const word = (stage: number, row: number) => at(first + (table * stages.length + stage) * rows + row)
    const figures = (row: number, scale: number) => stages.map((_, stage) => (word(stage, row) || NaN) / scale || '-')
    return {
      stages,
      rows: [
        { name: `${value}t:`, unit, cells: figures(0, scale) },
        { name: `${value}s:`, unit, cells: figures(1, scale) },
        { name: `${value}o:`, unit, cells: figures(2, scale) },
        { name: 'Tt:', unit: 'ms', cells: figures(3, 1) },
        { name: 'To:', unit: 'ms', cells: figures(4, 1) },
        { name: 'Result:', unit: '', cells: stages.map((_, stage) => verdicts[word(stage, 5) ?? 0] ?? '-') },
      ],
    }
  })
