import type StatusChip from '../../../components/StatusChip.vue'

export const REJECTED = 2
export const SHIPPED = 4

interface Status {
  value: number
  name: string
  chip: InstanceType<typeof StatusChip>['$props']['type']
  /** Message keys, and how many of these steps are done. A rejected application has none. */
  steps: string[]
  done: number
}

export const statuses: Status[] = [
  {
    value: 1,
    name: 'afterSale.inReview',
    chip: 'warning',
    steps: ['submit', 'warranty.examining', 'afterSale.sendOutGoods'],
    done: 1,
  },
  {
    value: 3,
    name: 'afterSale.awaitShipment',
    chip: 'warning',
    steps: ['submit', 'afterSale.audited', 'afterSale.sendOutGoods'],
    done: 2,
  },
  {
    value: SHIPPED,
    name: 'afterSale.shipped',
    chip: 'success',
    steps: ['submit', 'afterSale.audited', 'afterSale.shipped'],
    done: 3,
  },
  { value: REJECTED, name: 'afterSale.rejected', chip: 'danger', steps: [], done: 0 },
]

/** A status that isn't in the table has the steps of the first one, and no name. */
export const statusOf = (value: unknown): Omit<Status, 'name'> & { name?: string } =>
  statuses.find((status) => status.value === Number(value)) ?? { ...statuses[0]!, name: undefined }
