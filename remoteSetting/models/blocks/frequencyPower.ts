import { choice, is, number, section, stepped, type Options, type Row } from '../../../device/rows.ts'

// How the inverter's power follows the frequency of the grid. `first` and `more` are rows that only some lines have.

const shapes = { Symmetry: 0, Asymmetry: 1 }

export const overFrequency = (
  reg: Record<'shape' | 'stop' | 'start' | 'end' | 'droop' | 'delay', number>,
  more: Row[],
  first: Row[] = [],
  codes: Options = shapes,
) =>
  section('OFPL_Setting', [
    ...first,
    choice('CurveType', reg.shape, codes),
    number('StopTime_OFPL', reg.stop, '0 ~ 900 s', is(reg.shape, 1)),
    number('StartFrequency', reg.start, '50.10 ~ 50.50 Hz'),
    number('EndFrequency', reg.end, '49.55 ~ 52.00 Hz'),
    number('Droop', reg.droop, '2 ~ 12 %'),
    number('DelayTime', reg.delay, '0 ~ 2000 ms'),
    ...more,
  ])

export const underFrequency = (
  reg: Record<'start' | 'droop' | 'delay' | 'end', number>,
  more: Row[],
  first: Row[] = [],
) =>
  section('UFPL_Setting', [
    ...first,
    number('StartFrequency', reg.start, '46.00 ~ 49.90 Hz'),
    number('Droop', reg.droop, '2 ~ 12 %'),
    stepped(50, number('DelayTime', reg.delay, '0 ~ 2000 ms')),
    number('EndFrequency', reg.end, '46.00 ~ 50.45 Hz'),
    ...more,
  ])

/** Some curves end at a frequency of their own. */
export const stoppingCurve = (type: number, stop: number) => [
  choice('CurveType', type, { f1Mode: 1, fstopMode: 2 }),
  number('StopFrequency', stop, '50.00 ~ 52.00 Hz', is(type, 2)),
]
