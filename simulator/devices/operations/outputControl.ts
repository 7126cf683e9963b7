import type { World } from '../../types.ts'
import { good, type Operations } from '../asked.ts'
import type { Device } from '../define.ts'

const outputControl = (world: World, { sn }: Device) =>
  world.keep(`output control ${sn}`, () => ({
    enable: 1,
    planGetMode: 1,
    OPUpperLimit: 100,
    OPChangePeriod: 5,
    OPMode: 0,
    OPServer: 0,
    ID: '',
    planGetTime: 0,
  }))

export default {
  getJPOPSetting: ({ world, device }) => good(outputControl(world, device)),
  setJPOPSetting: ({ world, device, fields }) =>
    good(Object.assign(outputControl(world, device), JSON.parse(fields.data ?? '{}'))),
} satisfies Operations
