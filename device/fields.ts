import { computed } from 'vue'
import { t } from '../base/words.ts'
import type { Device } from './device.ts'
import { registersIn, writeAll, type Place, type Words } from './places.ts'
import type { Together, ValueRow } from './rows.ts'
import { fieldText, labelText, optionsOf, rangeOf, textOf } from './values.ts'

export const isTyped = ({ kind }: ValueRow) => kind === 'number' || kind === 'password'
/** These can be saved even if the old value was never read. */
const isCommand = (field: ValueRow) => field.kind === 'password' || (field.kind === 'clock' && !field.inRegisters)

/** The fields of a row or a group, what they show, and whether they can be saved. */
export function useFields(row: ValueRow | Together, { image, drafts }: Device) {
  /** The unsaved choices of a group: its other fields show or hide by them at once. */
  const picked = computed(() => {
    const choices = (row.kind === 'together' ? row.rows : []).flatMap((field): [Place, number][] =>
      field.kind === 'choice' && drafts.has(field) ? [[field.place, Number(drafts.get(field))]] : [],
    )
    return new Map(writeAll(choices, image.seen)?.map(({ reg, val }) => [reg, Number(val)]))
  })
  const seen: Words = row.kind === 'together' ? (reg) => picked.value.get(reg) ?? image.seen(reg) : image.seen

  const current = (field: ValueRow) =>
    drafts.get(field) ?? (field.kind === 'password' && field.hidden ? undefined : field.place.read(seen))

  const overnight = row.kind === 'together' && row.overnight

  const fields = computed(() =>
    (row.kind === 'together' ? row.rows.filter(({ when }) => !when || when(seen, image.asRead)) : [row]).map(
      (field, index, shown) => {
        const value = current(field)
        const above = shown[index - 1]
        const isOvernight = field.kind === 'time' && above?.kind === 'time' && Number(value) < Number(current(above))
        const range = field.kind === 'number' ? rangeOf(field, seen) : undefined
        const options = field.kind === 'choice' ? optionsOf(field, seen) : undefined
        const option = options?.find(({ code }) => code === value)
        const isFixed = !!options?.every(({ disabled }) => disabled)
        // Its register is unknown, or the value is and there is nothing to choose.
        const isMissing = field.assumed === true || (isFixed && !option && (!options?.length || value !== undefined))
        return {
          field,
          option,
          label: labelText(field.label, image.seen),
          text: isMissing ? '' : option ? textOf(option) : fieldText(field, value),
          missing: isMissing ? t('NotSetUp') : undefined,
          unit:
            range?.unit ||
            (field.kind === 'choice' && field.unit) ||
            (isOvernight && overnight && labelText(overnight)),
          lock: field.kind === 'choice' && field.lock ? image.at(field.lock) : undefined,
          // The number pads of some phones have no minus sign.
          keyboard: range?.spans.some(([min]) => min < 0) ? ('text' as const) : ('decimal' as const),
          isFixed: !!field.assumed || isFixed,
        }
      },
    ),
  )

  const changed = computed(() =>
    fields.value.some(({ field }) => {
      const draft = drafts.get(field)
      return draft !== undefined && (draft === '' || Number(draft) !== field.place.read(image.at))
    }),
  )

  /** Most groups also write the fields that don't show, as they were read. */
  const written = computed(() =>
    row.kind === 'together' && !row.shownOnly ? row.rows : fields.value.map(({ field }) => field),
  )
  /** A group can be saved only if all of its fields can be changed. */
  const uncertain = computed(
    () => fields.value.some(({ isFixed }) => isFixed) || written.value.some(({ assumed }) => assumed),
  )
  const wasRead = ({ place }: ValueRow) => registersIn(place).every((reg) => image.asRead(reg) !== undefined)
  /** A device may be in a mode that it doesn't offer. What else counts in this mode can be changed all the same. */
  const isHeld = (field: ValueRow) => row.kind === 'together' && !drafts.has(field)
  /** Nothing can be saved before the old value was read. */
  const locked = computed(
    () =>
      uncertain.value ||
      written.value.some((field) => !isCommand(field) && !wasRead(field)) ||
      fields.value.some(
        ({ field, option, text }) =>
          (option?.disabled && !isHeld(field)) || (!isTyped(field) && field.kind !== 'marks' && !text),
      ),
  )
  return { seen, current, fields, changed, uncertain, locked }
}
