import type { PanelPort, PlacedPanel } from '../shell/api.ts'

// The plan of a roof: a grid that holds one panel in each cell. A change makes a new plan, so that the last one is
// there to go back to.

/** One input of a device: what a panel is known by. */
export type Input = Pick<PanelPort, 'deviceSn' | 'port'>
export const nameOf = ({ deviceSn, port }: Input) => `${deviceSn}-${port}`

export interface Panel extends Pick<PanelPort, 'deviceSn' | 'port' | 'deviceType'> {
  row: number
  column: number
}
export interface Plan {
  rows: number
  columns: number
  panels: Panel[]
}

/** Limits for the editor. A roof that was made elsewhere may be larger. */
export const sizes = { rows: { min: 4, max: 8 }, columns: { min: 7, max: 9 } }
export type Side = keyof typeof sizes
const along = { rows: 'row', columns: 'column' } as const

interface Kept {
  rangeX?: number
  rangeY?: number
}

/** The plan from the cloud's data, where `axisX` is a row, but `rangeX` the number of columns. */
export function planOf(kept?: Kept | null, placed?: PlacedPanel[] | null): Plan {
  const { rangeX, rangeY } = kept ?? {}
  const rows = Math.max(sizes.rows.min, Number(rangeY) || 0)
  const columns = Math.max(sizes.columns.min, Number(rangeX) || 0)
  const panels = (placed ?? [])
    .map(({ axisX, axisY, ...panel }) => ({ ...panel, row: Number(axisX), column: Number(axisY) }))
    .filter(({ deviceSn, row, column }) => deviceSn && row >= 0 && row < rows && column >= 0 && column < columns)
  // Each panel is in one place only, and each place has one panel only.
  const once = (key: (panel: Panel) => string, list: Panel[]) => [
    ...new Map(list.map((panel) => [key(panel), panel])).values(),
  ]
  return { rows, columns, panels: once(cellOf, once(nameOf, panels)) }
}

export const toCloud = ({ rows, columns, panels }: Plan, siteId: string) => ({
  rangeX: columns,
  rangeY: rows,
  layoutList: panels.map(({ row, column, deviceSn, port, deviceType }) => ({
    axisX: row,
    axisY: column,
    port,
    deviceSn,
    siteId,
    deviceType,
  })),
})

/** The name of a cell, counted from 1. */
export const cellOf = ({ row, column }: Pick<Panel, 'row' | 'column'>) => `${row + 1}-${column + 1}`

export const removePanel = (plan: Plan, input: Input): Plan => ({
  ...plan,
  panels: plan.panels.filter((panel) => nameOf(panel) !== nameOf(input)),
})

/** Puts a panel in a free place. It may have been lying elsewhere. */
export const placePanel = (plan: Plan, panel: Panel): Plan => ({
  ...plan,
  panels: [...removePanel(plan, panel).panels, panel],
})

export const addLine = (plan: Plan, side: Side): Plan => ({ ...plan, [side]: plan[side] + 1 })

/** Removes a row or column with its panels. Those behind it move up. */
export function removeLine(plan: Plan, side: Side, at = plan[side] - 1): Plan {
  const axis = along[side]
  const panels = plan.panels
    .filter((panel) => panel[axis] !== at)
    .map((panel) => (panel[axis] > at ? { ...panel, [axis]: panel[axis] - 1 } : panel))
  return { ...plan, [side]: plan[side] - 1, panels }
}

/** The number of inputs in a line of the list. */
export const perLine = 5
type Link = 'right' | 'left' | 'down'

/**
 * The inputs of all devices in one winding line: every second row runs from right to left. `link` says where the next
 * input of the same device is.
 */
export const chained = (devices: PanelPort[][]) =>
  devices
    .flatMap((ports) => ports.map((input) => ({ ...input, last: Number(input.port) === ports.length })))
    .map(({ last, ...input }, index) => {
      const back = Math.floor(index / perLine) % 2 === 1
      const place = index % perLine
      const link: Link | undefined = last ? undefined : place === perLine - 1 ? 'down' : back ? 'left' : 'right'
      return { ...input, link, column: back ? perLine - place : place + 1, line: Math.floor(index / perLine) + 1 }
    })
