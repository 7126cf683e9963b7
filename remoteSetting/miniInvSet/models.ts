/*
 * Finds the settings of a micro inverter by category and type, and loads their module only when
 * they are asked for. Category 6 with type 16 makes the key `6_16`.
 */
import type { MicroDevice } from '../../device/micro.ts'
import type { Model } from './models/model.ts'

const rapidShutdown = () => import('./models/rapidShutdown.ts')

/** By device category and type. */
export const models: Record<string, () => Promise<Model>> = {
  '2_27': async () => (await import('./models/singleInput.ts')).default,
  '2_28': async () => (await import('./models/dualInput.ts')).default,
  '2_29': async () => (await import('./models/quadInput.ts')).default,
  '6_0': async () => (await rapidShutdown()).oneInput,
  '6_1': async () => (await rapidShutdown()).twoInputs,
  '6_16': async () => (await rapidShutdown()).kit,
}

/** A device that nobody knows has no settings. */
const unknown: Model = { names: {}, base: [], advanced: [], super: [] }

/**
 * A key without an entry ends in the empty model, while an import that fails still rejects.
 */
export const modelOf = async ({ category, deviceType }: Pick<MicroDevice, 'category' | 'deviceType'>): Promise<Model> =>
  (await models[`${category}_${deviceType}`]?.()) ?? unknown
