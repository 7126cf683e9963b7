import { refuse } from '../answer.ts'
import { askedAbout } from '../home/asked.ts'
import { dayOf, hourOf } from '../home/days.ts'
import { picture } from '../home/pictures.ts'
import { scenesOf } from '../home/scenes.ts'
import { serial, siteId } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'

/** Another site's are as unknown as those that never were. */
function known(call: Call) {
  const set = scenesOf(call.world).get(Number(call.body.sceneSetId))
  return set?.siteId === siteId(askedAbout(call).place) ? set : refuse('This scenario is not known.')
}

export default {
  'POST /helvan/v1/scene/buildScene': (call) => {
    const { place, now } = askedAbout(call)
    const { id, name, sceneList } = call.body
    const sets = scenesOf(call.world)
    const set = { id: id ? Number(id) : Math.max(0, ...sets.keys()) + 1, siteId: siteId(place), name, sceneList }
    sets.set(set.id, { ...set, since: dayOf(now) + hourOf(now) / 24 })
    return true
  },
  'POST /helvan/v1/scene/getSceneSet': known,
  'POST /helvan/v1/scene/deleteScene': (call) => scenesOf(call.world).delete(known(call).id),
  'POST /helvan/v1/scene/getSceneSiteInfo': (call) => ({ address: `${askedAbout(call).place.name}, Berlin` }),

  'POST /helvan/v1/devAccess/getSceneDeviceList': (call) => {
    const { place, model, inverter, nameOf } = askedAbout(call)
    const device = (category: number, categoryName: string, deviceSn: string, devName: string, rest: object) => ({
      ...{ category, categoryName, deviceSn, devName: nameOf(deviceSn, devName), support: 1, parallelStatus: 0 },
      ...{ picUrl: picture(call, category === 2 ? 'inverter' : 'charger'), ...rest },
    })
    const battery = { deviceType: model.type, storageFlag: place.plan.battery ? '1' : '0' }
    const charger = { deviceType: 1, typeCharger: 3, pileGen: 2, chargerScene: 0 }
    return [
      device(2, 'Inverter', inverter, model.name, battery),
      ...(place.plan.habits.charger ? [device(3, 'EV charger', serial('charger', place), 'Wall box', charger)] : []),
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
} satisfies Answers
