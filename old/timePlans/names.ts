import type { FieldRule } from 'vant'
import { t } from '../../base/words.ts'

/** A name is required, has a maximum length, and must be free, which the cloud checks. */
export const nameRules = (
  wanted: string,
  length: number,
  tooLong: string,
  check: (name: string) => Promise<unknown>,
): FieldRule[] => [
  { required: true, message: t(wanted) },
  { validator: (name: string) => name.length <= length, message: t(tooLong) },
  {
    validator: (name: string) =>
      check(name).then(
        () => true,
        ({ message }: Error) => message,
      ),
  },
]
