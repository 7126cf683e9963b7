import { askedAbout, changes } from '../home/asked.ts'
import { dayOf, hourOf } from '../home/days.ts'
import { round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { pricesOn } from '../home/prices.ts'
import { earnedBySchedule } from '../home/schedule.ts'
import type { Answers, Call } from '../types.ts'
import { sourceOf } from './prices.ts'

/** kWp by the inverter's number, once somebody has said it. */
const capacities = ({ world }: Call) => world.keep('capacities', () => new Map<string, unknown>())

function needs(call: Call) {
  const { inverter, model, nameOf, tariff } = askedAbout(call)
  const capacity = capacities(call).get(inverter) ?? null
  return {
    priceStatus: tariff.siteId ? 1 : 0,
    pvInstalledCapacityStatus: capacity ? 1 : 0,
    inverterSettingInfoList: [
      {
        sn: inverter,
        deviceName: nameOf(inverter, model.name),
        pvInstalledCapacity: capacity,
        mainPicUrl: picture(call, 'inverter'),
        thumbnailPicUrl: picture(call, 'inverter'),
      },
    ],
  }
}

export default {
  'POST /helvan/v1/smartSchedule/getInverterSettingInfo': needs,

  'POST /helvan/v1/smartSchedule/settingInfo': (call) => {
    const here = askedAbout(call)
    const { tariff, now } = here
    const at = pricesOn(dayOf(now), tariff)
    return {
      smartScheduleOpenConfirmInfo: needs(call),
      totalIncomeIncr: round(earnedBySchedule(here)),
      currencyCode: tariff.currencyCode,
      priceList: Array.from({ length: 24 }, (_, hour) => {
        const { buying, selling } = at(hour)
        return {
          startTime: `${String(hour).padStart(2, '0')}:00`,
          inValue: round(buying, 5),
          outValue: round(selling, 5),
        }
      }),
      buyEleSource: sourceOf(tariff, 'buying'),
      sellEleSource: sourceOf(tariff, 'selling'),
    }
  },
  'POST /helvan/v1/smartSchedule/updateInverterSetting': (call) => {
    for (const { sn, pvInstalledCapacity } of call.body.inverterSettingList)
      capacities(call).set(sn, pvInstalledCapacity)
    return true
  },

  /** From now on the prices decide when the battery is charged. */
  'POST /helvan/v1/Tolmar/ai/smartSchedulerSwitch': (call) => {
    const { place, now } = askedAbout(call)
    changes(call.world).scheduled[place.number] = call.body.switchX ? dayOf(now) + hourOf(now) / 24 : undefined
    return { switchX: call.body.switchX }
  },
} satisfies Answers
