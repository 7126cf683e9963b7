/*
 * Lays out the control page of a box: its output type, its steps, and the conditions that switch
 * its load on and off. The registers of the conditions come from `loadConditions`, and rows about
 * the state of charge also depend on the battery fact.
 */
import { onSite } from '../../device/facts.ts'
import { choice, link, mayBe, number, section } from '../../device/rows.ts'
import { loadConditions } from './control.ts'
import { battery } from './kinds.ts'

const joined = { 'AdapterBox.All': 1, 'AdapterBox.Any': 0 }
/**
 * On site the live data provide this fact; through the cloud `facts` returns nothing, so the
 * condition meets an unknown value there.
 */
const hasBattery = mayBe(battery, 1)
/**
 * Load 1 starts at register 13, so feed-in is 13, consumption 16 and the two durations 19 and 20.
 * The lower limit of `socBelow` is 10 %, not 0.
 */
const signal = loadConditions(1)
/**
 * Named because the maximum step takes the register of the fallback step as its lower bound.
 */
const [most, fallback] = [10, 11]

/**
 * The last section is hidden on site, where the menu already leads to the schedule.
 */
export default [
  section('AdapterBox.ControlType', [
    choice('AdapterBox.ControlType', 9, {
      'AdapterBox.DryContact': 0,
      'AdapterBox.AnalogOutput': 1,
      '=SG ready': 2,
    }),
  ]),
  section('AdapterBox.Steps', [
    {
      ...number('AdapterBox.MaxStep', most, '0 ~ 15'),
      least: { register: fallback, says: 'AdapterBox_Maxstep_Set_Tips' },
    },
    number('AdapterBox.FallbackStep', fallback, '0 ~ 15'),
    number('AdapterBox.LoadCapacity', 12, '0 ~ 65535 W'),
    link('AdapterBox.StepSetting', '/adapterstepsetting', '/bdadapterstepsetting'),
  ]),
  section('AdapterBox.SwitchOn', [
    number('AdapterBox.FeedIn', ...signal.feedIn),
    number('AdapterBox.SocAbove', ...signal.socAbove, hasBattery),
    choice('AdapterBox.Together', signal.onTogether, joined, hasBattery),
  ]),
  section('AdapterBox.SwitchOff', [
    number('AdapterBox.Consumption', ...signal.consumption),
    number('AdapterBox.SocBelow', ...signal.socBelow, hasBattery),
    choice('AdapterBox.Together', signal.offTogether, joined, hasBattery),
  ]),
  section('AdapterBox.Duration', [
    number('AdapterBox.AtLeast', ...signal.atLeast),
    number('AdapterBox.AtMost', ...signal.atMost),
  ]),
  section('AdapterBox.GridDataSource', [
    choice('AdapterBox.GridDataSource', 68, { Inverter: 0, 'EVCharger.Meter': 1 }),
  ]),
  section('', [link('AdapterBox.Schedule', '/adapterschedule')], (at) => !at(onSite)),
]
