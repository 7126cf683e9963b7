/*
 * Manages time-of-use templates and strategies, and which inverters follow which strategy.
 * Templates are kept here, while strategies and the switching of devices live in `home/tou.ts` and
 * are changed here through `strategiesIn` and `turn`. An inverter belongs to one strategy at most,
 * so saving a strategy and adding a device both go through `give`. The tariff of a site can also
 * be turned into the periods of a strategy, and a site's record in the old format can be looked up
 * and deleted.
 */
import { refuse } from '../answer.ts'
import { askedAbout } from '../home/asked.ts'
import { pageOf } from '../home/pages.ts'
import { serial, siteId } from '../home/sites.ts'
import { cheapNights, modeNow, strategiesIn, touStatus, turn } from '../home/tou.ts'
import type { Answers, Call, World } from '../types.ts'

interface Template {
  touUserTemplateId: string
  [field: string]: unknown
}
/**
 * `last` is the highest id given so far. It only rises, so the id of a deleted template isn't used
 * again.
 */
const templatesIn = (world: World) =>
  world.keep('touTemplates', () => {
    const first = { touUserTemplateId: '1', templateName: 'Cheap nights', defaultRunMode: 160, minSoc: 10 }
    return { last: 1, list: [{ ...first, touDatePeriods: cheapNights }] as Template[] }
  })

/**
 * Ids are compared without conversion, so the body has to send the id as text.
 */
const strategyOf = ({ world, body }: Call) =>
  strategiesIn(world).list.find(({ touStrategyId }) => touStrategyId === body.touStrategyId) ??
  refuse('This strategy is not known.')

/** The inverters of a site: the main one, a second one, and one whose firmware is too old. */
function invertersAt(call: Call) {
  const { place, model, nameOf } = askedAbout(call)
  return ['', ', garage', ', barn'].map((where, index) => {
    const deviceSn = serial('inverter', place, index + 1)
    return { deviceSn, deviceName: nameOf(deviceSn, model.name + where), touSupport: index < 2 ? 1 : 0 }
  })
}
/**
 * Serials that don't belong to the site drop out, and the order is that of the site's inverters,
 * not of `numbers`.
 */
const named = (call: Call, numbers: string[]) => invertersAt(call).filter(({ deviceSn }) => numbers.includes(deviceSn))

/** Gives a strategy to inverters, and takes them away from others: each has one at most. */
function give(world: World, touStrategyId: string, deviceSnSet: string[]) {
  // Goes through the strategies of all sites. If A has 1 and 2 and B has 3, giving 3 to A leaves A
  // with 1, 2 and 3 and B with none. The `Set` keeps an inverter that A already has from appearing
  // twice. Nothing is taken from A itself, so `give` can't shorten its list.
  for (const one of strategiesIn(world).list)
    one.deviceSnSet =
      one.touStrategyId === touStrategyId
        ? [...new Set([...one.deviceSnSet, ...deviceSnSet])]
        : one.deviceSnSet.filter((sn) => !deviceSnSet.includes(sn))
}

/** Sites that still have strategies in the old format. */
const outdated = (world: World) => world.keep('touHistory', () => new Set(['100003']))

export default {
  'POST /helvan/v1/touUserTemplate/getTouUserTemplatePage': ({ world, body }) => pageOf(templatesIn(world).list, body),
  'POST /helvan/v1/touUserTemplate/getTouUserTemplateInfo': ({ world, body }) =>
    templatesIn(world).list.find((one) => one.touUserTemplateId === body.touUserTemplateId) ??
    refuse('This template is not known.'),
  'POST /helvan/v1/touUserTemplate/saveTouUserTemplate': ({ world, body }) => {
    const templates = templatesIn(world)
    const index = templates.list.findIndex((one) => one.touUserTemplateId === body.touUserTemplateId)
    // A template that isn't found gets a new id, even if the body brought one, since the id stands
    // after the spread. A known one is replaced as a whole, so fields missing from the body are
    // gone.
    if (index < 0) templates.list.push({ ...body, touUserTemplateId: String(++templates.last) })
    else templates.list[index] = body
    return true
  },
  'POST /helvan/v1/touUserTemplate/deleteTouUserTemplate': ({ world, body }) => {
    // Deletes several templates at once; ids that aren't stored are passed over without a refusal.
    const templates = templatesIn(world)
    templates.list = templates.list.filter((one) => !body.touUserTemplateIds.includes(one.touUserTemplateId))
  },

  'POST /helvan/v1/touSetting/getTouSettingList': (call) => {
    const { place, now } = askedAbout(call)
    const here = strategiesIn(call.world).list.filter((one) => one.siteId === siteId(place))
    return here.map((one) => ({
      touStrategyId: one.touStrategyId,
      touName: one.touName,
      devices: named(call, one.deviceSnSet).map((device) => {
        // `runStatus` is added only for status 0 and 4. In the other cases `false` is spread,
        // which adds no field at all.
        const status = touStatus(call.world, device.deviceSn)
        return { ...device, touStatus: status, ...([0, 4].includes(status) && { runStatus: modeNow(one, now) }) }
      }),
    }))
  },
  'POST /helvan/v1/touSetting/getTouInfo': (call) => {
    const { deviceSnSet, ...strategy } = strategyOf(call)
    // The call names only a strategy, but the inverters are looked up by site, so the lookup gets
    // a copy of the call whose body has the strategy's site.
    const about = { ...call, body: { siteId: strategy.siteId } }
    return { ...strategy, touDeviceList: named(about, deviceSnSet) }
  },
  'POST /helvan/v1/touSetting/saveTouStrategy': ({ world, body }) => {
    const strategies = strategiesIn(world)
    // An id that was sent is kept even if no strategy has it; only a missing one takes the next
    // number.
    const touStrategyId = body.touStrategyId ?? String(++strategies.last)
    const index = strategies.list.findIndex((one) => one.touStrategyId === touStrategyId)
    if (index < 0) strategies.list.push({ ...body, touStrategyId })
    else strategies.list[index] = { ...body, touStrategyId }
    // Has to come after the strategy is in the list, because `give` finds it there by its id. This
    // step takes the inverters away from the strategies they followed before.
    give(world, touStrategyId, body.deviceSnSet)
  },
  'POST /helvan/v1/touSetting/deleteTouStrategy': (call) => {
    const strategy = strategyOf(call)
    const strategies = strategiesIn(call.world)
    // Forgets how the inverters were switched before the strategy goes, as its `deviceSnSet` is
    // what names them.
    for (const sn of strategy.deviceSnSet) strategies.turns.delete(sn)
    strategies.list = strategies.list.filter((one) => one !== strategy)
  },
  'POST /helvan/v1/touSetting/touDeviceList': (call) => {
    // Inverters of any strategy count as taken, so only free ones are offered, including the one
    // with `touSupport` 0.
    const taken = strategiesIn(call.world).list.flatMap(({ deviceSnSet }) => deviceSnSet)
    return invertersAt(call).filter(({ deviceSn }) => !taken.includes(deviceSn))
  },
  'POST /helvan/v1/touSetting/addTouDevice': (call) =>
    give(call.world, strategyOf(call).touStrategyId, call.body.deviceSnSet),
  'POST /helvan/v1/touSetting/deleteTouDevice': (call) => {
    // Changes the stored strategy itself, which stays in the list even when its last inverter
    // leaves.
    const strategy = strategyOf(call)
    strategy.deviceSnSet = strategy.deviceSnSet.filter((sn) => sn !== call.body.deviceSn)
    strategiesIn(call.world).turns.delete(call.body.deviceSn)
  },
  'POST /helvan/v1/touSetting/controlDevice': ({ world, body }) =>
    turn(world, body.deviceSn, Number(body.switchStatus) === 1),

  'POST /helvan/v1/touSetting/importElecTimePeriod': (call) => {
    const { tariff } = askedAbout(call)
    // The currency is checked first, so a tariff lacking it gives 13010013 whatever its kind of
    // price.
    if (!tariff.currencyCode) return { errorCode: 13010013 }
    if (tariff.priceInType !== 2 || tariff.elecSetType === 1) return { errorCode: 13010012 }
    // There is one selling price for all periods, 0 if the tariff has none.
    const { currencyCode, defaultOutPrice: elecOutPrice = 0 } = tariff
    // A day's end is written '23:59', so a slot from 22:00 to 24:00 becomes 22:00 to 23:59.
    // Missing slots give an empty list.
    const periods = (slots: { timeStart: string; timeEnd: string; price: number }[] = []) =>
      slots.map(({ timeStart, timeEnd, price }) => ({
        startTime: timeStart,
        endTime: timeEnd === '24:00' ? '23:59' : timeEnd,
        elecInPrice: price,
        elecOutPrice,
      }))
    const loopType = tariff.elecSetType
    // Weekend prices are matched to a date range by index, so both lists must have the same order.
    // A range without weekend prices gets empty `weekendTimePeriods`.
    const timePeriodList = tariff.inPrice?.map(({ dateStart, dateEnd, data }, index) => ({
      startDate: dateStart,
      endDate: dateEnd,
      loopType,
      currencyCode,
      periodType: 0,
      timePeriods: periods(data),
      weekendTimePeriods: periods(tariff.inPriceWeekend?.[index]?.data),
    }))
    return { errorCode: 0, loopType, timePeriodList }
  },

  'POST /helvan/v1/touSetting/getHistoryRecord': (call) => {
    const site = siteId(askedAbout(call).place)
    // Answers null once `deleteHistoryRecord` has taken the site out of the set.
    return outdated(call.world).has(site) ? { siteId: site } : null
  },
  'POST /helvan/v1/touSetting/deleteHistoryRecord': (call) =>
    outdated(call.world).delete(siteId(askedAbout(call).place)),
} satisfies Answers
