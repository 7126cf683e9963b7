/*
 * Describes what the heat pump charts can show. For a day, single curves are chosen from groups by
 * unit; for months and years, each view is a fixed set of energy bars and efficiency lines. The
 * series are built once and shared between views, so changing one in place would change it in
 * several charts.
 */
import type { ChartSeries } from '../../../components/charts/options.ts'
import type { CurveGroup, CurveItem } from '../../../components/charts/curves.ts'

/**
 * `code` is the key of the values, and `name` is completed to a message key: `realTimeTemp`
 * becomes `heatPumpDetail.realTimeTemp`.
 */
const curve = (code: string, name: string, unit: string): CurveItem => ({ code, name: `heatPumpDetail.${name}`, unit })

/** The curves that can be chosen for a day. */
export const groups: CurveGroup[] = [
  {
    name: 'unit.temp',
    items: [
      curve('envirTmp', 'realTimeTemp', '°C'),
      curve('hotWaterTankTmp', 'realTimeHotWaterTemp', '°C'),
      curve('outWaterTmp', 'realTimeEffluentTemp', '°C'),
      curve('backWaterTmp', 'realTimeReturnWaterTemp', '°C'),
    ],
  },
  {
    name: 'unit.power',
    items: [
      curve('consumePower', 'realTimePowerConsumption', 'kW'),
      curve('currentOutputPower', 'realTimeOutputPower', 'kW'),
    ],
  },
  { name: 'heatPumpDetail.efficiency', items: [curve('currentCOP', 'realTimeEfficiency', 'COP')] },
]
/**
 * Looked up by unit, so the keys must match the units of the curves above exactly. There is no
 * entry for kW.
 */
export const headings = { '°C': 'unit.temp', COP: 'heatPumpDetail.efficiency' }
/** Shown until the user chooses others. */
export const usual = groups.slice(1).flatMap(({ items }) => items)

/**
 * A name with a dot is a whole message key already: `unit.usage` stays, while `heatingOutput`
 * becomes `heatPumpDetail.heatingOutput`. All bars share the stack `energy`.
 */
const bar = (keyName: string, name: string, selfColor: string): ChartSeries => ({
  keyName,
  name: name.includes('.') ? name : `heatPumpDetail.${name}`,
  unit: 'kWh',
  selfColor,
  stacks: 'energy',
})
/**
 * Lines have no stack, as ratios can't be added up like energy.
 */
const line = (keyName: string, name: string, selfColor: string): ChartSeries => ({
  keyName,
  name: `heatPumpDetail.${name}`,
  unit: 'COP',
  selfColor,
  type: 'line',
})
/**
 * The consumption of everything. The views of a single use have a bar of their own in the same
 * colour.
 */
const used = bar('elecConsumption', 'unit.usage', '#FF8F00')
const heat = bar('heatQty', 'heatingOutput', '#FFC008')
const cold = bar('coldQty', 'coldOutputCapacity', '#14A085')
const water = bar('heatWaterQty', 'domesticHotWater', '#51CFA8')
const heatCop = line('heatCOP', 'heatingEfficiency', '#6289AB')
const coldCop = line('coldCOP', 'coldingEfficiency', '#4ED0D9')
const waterCop = line('heatWaterCOP', 'hotWaterEfficiency', '#8CD4B8')

/** The charts of months and years. */
export const views: { name: string; series: ChartSeries[] }[] = [
  { name: 'heatPumpDetail.heating', series: [bar('heatConsumption', 'heatingElectricity', '#FF8F00'), heat, heatCop] },
  { name: 'heatPumpDetail.colding', series: [bar('coldConsumption', 'coldingElectricity', '#FF8F00'), cold, coldCop] },
  {
    name: 'heatPumpDetail.hotWater',
    series: [bar('heatWaterConsumption', 'hotWaterElectricityConsumption', '#FF8F00'), water, waterCop],
  },
  { name: 'heatPumpDetail.atHome', series: [used, heat, cold, water, heatCop, coldCop, waterCop] },
  { name: 'heatPumpDetail.awayHome', series: [used, heat, water, heatCop, waterCop] },
  { name: 'all', series: [used, heat, cold, heatCop, coldCop, waterCop] },
]
