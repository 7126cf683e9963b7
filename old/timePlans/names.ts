import type { FieldRule } from 'vant'
import { t } from '../../base/words.ts'

/** A name is required, has a maximum length, and must be free, which the cloud checks. */
export function nameRules(
  wanted: string,
  length: number,
  tooLong: string,
  check: (name: string) => Promise<unknown>,
): FieldRule[] {
  /** The answer for the last name. That for an earlier one may come later, and says nothing about this one. */
  let last: Promise<true | string>
  async function isFree(name: string) {
    last = check(name).then(
      () => true,
      ({ message }: Error) => message,
    )
    await last
    return last
  }
  return [
    { required: true, message: t(wanted) },
    { validator: (name: string) => name.length <= length, message: t(tooLong) },
    { validator: isFree },
  ]
}
