import { signed, view, type Place, type Words } from '../../../../device/places.ts'
import { is, unsaved, type Options } from '../../../../device/rows.ts'

export const onOff = { Disable: 0, Enable_dorvig4: 1 }
export const sources = { Only_PV: 0, PV_Then_Grid: 2, PV_Grid: 3 }
export const safetyCode = 8
export const batteryModel = 102

const leadAcid = [170, 171, 172, 250]
const lithium = [234, 235, 236, 129, 173]

const twoStep = (at: Words) => at(safetyCode) === 24

/** The kind of battery follows from its model. Choosing a kind writes nothing, it only shows the models. */
export const batteryKind = view(batteryModel, (at) => {
  const model = at(batteryModel)
  if (lithium.includes(model!)) return 1
  return twoStep(at) && leadAcid.includes(model!) ? 2 : model
})
export const batteryKinds = (at: Words): Options =>
  twoStep(at) ? { Lead_Acid: unsaved(2), Lithium: unsaved(1) } : { Lead_Acid: 170, Lithium: unsaved(1) }
export const lithiumModels = (at: Words): Options => ({
  '=Vexara': 234,
  '=Cyclone': 236,
  '=Volta': 235,
  '=SC Li': 129,
  ...(twoStep(at) && { '=HuaWei': 173 }),
})
export const leadAcidModels = { '=AGM': 170, '=FLD': 171, '=TBL': 172, UserDefined: 250 }

/** Whether the device exports power: the register holds the limit in watts, 0 for none. */
export const exports = view(signed(71), (at) => {
  const watts = signed(71).read(at)
  return watts === undefined ? undefined : watts > 0 ? 1 : watts
})

const factor = signed(75)
/** The power factor and which way it leans stand in one register, in thousandths: below zero it is under-excited. */
export const excitation: Place = {
  bits: { 75: 0x8000 },
  read: (at) => factor.read(at) && Math.sign(factor.read(at)!),
  write: (way, at) => factor.write(way * Math.abs(factor.read(at) || 1000), at),
}
export const thousandths: Place = {
  bits: { 75: 0x7fff },
  read: (at) => factor.read(at) && Math.abs(factor.read(at)!),
  write: (value, at) => factor.write(value * (excitation.read(at) || 1), at),
}

/** The battery's model tells how its charge is measured. */
export const inVolts = is(batteryModel, ...leadAcid)
export const inPercent = is(batteryModel, ...lithium)

export const isLithium = is(batteryKind, 1)
