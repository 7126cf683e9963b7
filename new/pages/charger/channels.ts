import { firstOrder, isFirstPile, secondOrder } from '../../../accessories/charger/orders.ts'
import type { Values } from '../../../components/displayTable.ts'
import { type Registers, topicRegisters } from '../../components/device/registers.ts'

/** Each generation lists its registers in another order. After a change they are read again. */
export const chargerRegisters =
  (charger: () => Values): Registers =>
  (page, about, numbers) => ({
    ...topicRegisters(page, about, () => (isFirstPile(charger()) ? firstOrder : secondOrder), numbers),
    readsBack: true,
  })
