import { number, section, together } from '../../device/rows.ts'

/** Each step switches the outputs whose bits it has, and stands for a share of the load's power. */
const steps = Array.from({ length: 16 }, (_, step) => ({
  ...number(['AdapterBox.Step', step], 21 + step, '0 ~ 100 %'),
  outputs: Object.fromEntries([0, 1, 2, 3].map((bit) => [`D${bit + 1}`, !!((step >> bit) & 1)])),
}))

export default [section('', [together('AdapterBox.Rates', steps)])]
