import { onSite } from '../../device/facts.ts'
import { signed } from '../../device/places.ts'
import { atLeast, choice, link, mayBe, number, section } from '../../device/rows.ts'
import { battery } from './kinds.ts'

const joined = { 'AdapterBox.All': 1, 'AdapterBox.Any': 0 }
const hasBattery = mayBe(battery, 1)
const [most, fallback] = [10, 11]

export default [
  section('AdapterBox.ControlType', [
    choice('AdapterBox.ControlType', 9, {
      'AdapterBox.DryContact': 0,
      'AdapterBox.AnalogOutput': 1,
      '=SG ready': 2,
    }),
  ]),
  section('AdapterBox.Steps', [
    atLeast(fallback, 'AdapterBox_Maxstep_Set_Tips', number('AdapterBox.MaxStep', most, '0 ~ 15')),
    number('AdapterBox.FallbackStep', fallback, '0 ~ 15'),
    number('AdapterBox.LoadCapacity', 12, '0 ~ 65535 W'),
    link('AdapterBox.StepSetting', '/adapterstepsetting', '/bdadapterstepsetting'),
  ]),
  section('AdapterBox.SwitchOn', [
    number('AdapterBox.FeedIn', signed(13), '0 ~ 30000 W'),
    number('AdapterBox.SocAbove', 14, '0 ~ 100 %', hasBattery),
    choice('AdapterBox.Together', 15, joined, hasBattery),
  ]),
  section('AdapterBox.SwitchOff', [
    number('AdapterBox.Consumption', signed(16), '0 ~ 30000 W'),
    number('AdapterBox.SocBelow', 17, '10 ~ 100 %', hasBattery),
    choice('AdapterBox.Together', 18, joined, hasBattery),
  ]),
  section('AdapterBox.Duration', [
    number('AdapterBox.AtLeast', 19, '5 ~ 1200 min'),
    number('AdapterBox.AtMost', 20, '5 ~ 1200 min'),
  ]),
  section('AdapterBox.GridDataSource', [
    choice('AdapterBox.GridDataSource', 68, { Inverter: 0, 'EVCharger.Meter': 1 }),
  ]),
  section('', [link('AdapterBox.Schedule', '/adapterschedule')], (at) => !at(onSite)),
]
