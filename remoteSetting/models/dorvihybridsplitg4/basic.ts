import { bits, hourLow, type Place } from '../../../device/places.ts'
import { disabled, stepped, time } from '../../../device/rows.ts'
import { basicOf, modes } from '../families/economic/basic.ts'

const hasGenerator = bits(90, 6)

/** The device works by the quarter of an hour. */
function quarterly(reg: number): Place {
  const place = hourLow(reg)
  const read: Place['read'] = (at) => {
    const minutes = place.read(at)
    return minutes && minutes - (minutes % 15)
  }
  return { ...place, read }
}

export default basicOf({
  period: (label, reg) => stepped(15, time(label, quarterly(reg))),
  // The generator starts this one by itself.
  modes: (at) => (hasGenerator.read(at) ? { ...modes, generateorMode: disabled(15) } : modes),
})
