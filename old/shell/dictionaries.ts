/** An entry of one of the cloud's dictionaries: what a value stands for. */
export interface Entry {
  value: string | number
  code: string
  remark?: string
}

/** A number and its text mean the same. */
export const codeOf = (entries: Entry[] | undefined, wanted: string | number) =>
  entries?.find(({ value }) => String(value) === String(wanted))?.code ?? ''
