/*
 * Keeps the scenes of the sites and answers what is needed to set them up, such as devices,
 * triggers, planned hours and the best hours by price. The scenes of all sites share one map, so
 * `known` checks the site before one is read, switched or deleted. `recommendPriceList` joins a
 * saved scene with today's price slots. The log of runs comes from `runsOf`, and clearing it notes
 * a moment for the site.
 */
import { refuse } from '../answer.ts'
import { askedAbout } from '../home/asked.ts'
import { clockText, dateText, dayOf, exactDay } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { picture } from '../home/pictures.ts'
import { slotsOn } from '../home/prices.ts'
import { clearedOf, runsOf } from '../home/runs.ts'
import { scenesOf } from '../home/scenes.ts'
import { serial, siteId } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'
import { sourceOf } from './prices.ts'

/** The scenes with this id. Refuses those of another site, as if they didn't exist. */
function known(call: Call, id = call.body.sceneSetId) {
  const set = scenesOf(call.world).get(Number(id))
  return set?.siteId === siteId(askedAbout(call).place) ? set : refuse('This scenario is not known.')
}

export default {
  'POST /helvan/v1/scene/buildScene': (call) => {
    const { place, now } = askedAbout(call)
    const { id, name, sceneList } = call.body
    const sets = scenesOf(call.world)
    // A new scene gets the highest number of all sites plus one; the 0 makes it 1 while there are
    // none.
    const number = id ? Number(id) : Math.max(0, ...sets.keys()) + 1
    const about = { id: number, siteId: siteId(place), name, sceneList, since: exactDay(now) }
    // The earlier fields come first, so those that `about` lacks, such as `applied`, outlast an
    // edit, while `since` starts anew.
    sets.set(number, { ...sets.get(number), ...about })
    return true
  },
  'POST /helvan/v1/scene/getSceneSet': (call) => known(call),
  'POST /helvan/v1/scene/deleteScene': (call) => scenesOf(call.world).delete(known(call).id),
  'POST /helvan/v1/scene/getSceneSiteInfo': (call) => ({ address: `${askedAbout(call).place.name}, Berlin` }),

  'POST /helvan/v1/devAccess/getSceneDeviceList': (call) => {
    const { place, model, inverter, nameOf } = askedAbout(call)
    const device = (category: number, categoryName: string, deviceSn: string, devName: string, rest: object) => ({
      category,
      categoryName,
      deviceSn,
      devName: nameOf(deviceSn, devName),
      support: 1,
      parallelStatus: 0,
      picUrl: picture(call, category === 2 ? 'inverter' : 'charger'),
      ...rest,
    })
    const battery = { deviceType: model.type, storageFlag: place.plan.battery ? '1' : '0' }
    const charger = { deviceType: 1, typeCharger: 3, pileGen: 2, chargerScene: 0 }
    // The charger is listed only if the site's plan has one; the inverter is there in any case.
    return [
      device(2, 'Inverter', inverter, model.name, battery),
      ...(place.plan.habits.charger ? [device(3, 'EV charger', serial('charger', place), 'EV charger', charger)] : []),
    ]
  },
  'POST /helvan/v1/sceneTip/triggerTypes': () => [
    ...['DEVICE', 'TARIFF', 'PLANT', 'TIME', 'BLACKOUT_WARNING', 'DISASTER_WARNING_US'],
  ],
  'POST /helvan/v1/sceneTip/checkCondition': (call) =>
    call.body.typeKey !== 'TARIFF' || Boolean(askedAbout(call).tariff.siteId),
  'POST /helvan/v1/powerPlan/getPowerPlanArea': (call) => [
    { areaId: siteId(askedAbout(call).place), name: 'Our district' },
  ],
  'POST /helvan/v1/powerPlan/getPowerPlan': (call) => {
    const today = dayOf(askedAbout(call).now)
    // The text is cut at fixed places, so both times need two digits for the hour: “10:00-12:30”
    // gives 10:00 and 12:30.
    const from = (...times: string[]) => ({
      timePeriod: times.map((time) => ({ startTime: time.slice(0, 5), endTime: time.slice(6) })),
    })
    return [
      { planDate: dateText(today + 1), planStageList: [from('10:00-12:30'), from('20:00-22:30')] },
      { planDate: dateText(today + 3), planStageList: [from('06:00-08:30')] },
    ]
  },

  'POST /helvan/v1/scene/enableSwitch': (call) => {
    const { id, enable } = call.body
    // Only the number 1 switches on. `since` is renewed when switching off as well.
    Object.assign(known(call, id), { applied: enable === 1, since: exactDay(askedAbout(call).now) })
  },
  /** The hours in which the scenes would run today: the best ones of their period, or those with negative prices. */
  'POST /helvan/v1/elecPrice/recommendPriceList': (call) => {
    const { tariff, now } = askedAbout(call)
    const { sceneCode, sceneList } = known(call, call.body.recommendId)
    const block = (side: 'buying' | 'selling') => {
      const slots = slotsOn(dayOf(now), tariff, side)
      // The saved list has selling first and buying second, the reverse of the answer's
      // `blockList`.
      const { triggerList } = sceneList[side === 'selling' ? 0 : 1]!
      // With the limits undefined, the comparisons below are false, so no hour is left to choose
      // from.
      const { periodStart, periodEnd, maxDuration } = triggerList[0]?.condition ?? {} // a warning has none
      // Times are compared as text, which needs two digits for the hour. An hour takes the first
      // slot that ends after its start: with slots until 06:00 and 22:00, the hour from 06:00
      // takes the second.
      const hours = Array.from({ length: 24 }, (_, hour) => {
        const [startTime, endTime] = [clockText(hour), clockText(hour + 1)]
        return { startTime, endTime, value: slots.find((slot) => startTime < slot.endTime)!.value }
      }).filter(({ startTime }) => periodStart <= startTime && startTime < periodEnd)
      const order = side === 'buying' ? 1 : -1
      // Buying prefers low prices and selling high ones. The copy keeps `hours` in order of time,
      // which the filter below passes on: of 30, 10 and 20 with a duration of 2, buying picks the
      // second and third hour.
      const best = [...hours].sort((one, other) => (one.value - other.value) * order).slice(0, maxDuration)
      // A `NEG` scene ignores the period and the duration and takes whole slots with a price below
      // 0, which may be longer or shorter than an hour.
      const pickList =
        sceneCode === 'NEG' ? slots.filter(({ value }) => value < 0) : hours.filter((hour) => best.includes(hour))
      return { pickList, currency: tariff.currencyCode, eleSource: sourceOf(tariff, side) }
    }
    return { blockList: [block('buying'), block('selling')] }
  },

  'POST /helvan/v1/event/eventPage': (call) => pageOf(runsOf(call.world, askedAbout(call)), call.body),
  'POST /helvan/v1/event/deleteLogs': (call) => {
    const { place, now } = askedAbout(call)
    // Only the moment of clearing is stored, by site number; no run is removed here.
    clearedOf(call.world).set(place.number, now.getTime())
  },
} satisfies Answers
