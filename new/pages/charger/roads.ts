import { firstOrder, isFirstPile, secondOrder } from '../../../accessories/charger/orders.ts'
import type { Values } from '../../../components/displayTable.ts'
import { type Registers, topicRegisters } from '../../components/device/registers.ts'

/** What a charger answers hangs on its generation. The page shows what it has made of each change. */
export const chargerRegisters =
  (charger: () => Values): Registers =>
  (page, about, numbers) => ({
    ...topicRegisters(page, about, () => (isFirstPile(charger()) ? firstOrder : secondOrder), numbers),
    readsBack: true,
  })
