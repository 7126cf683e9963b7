import type { Section } from '../../../device/rows.ts'

/** All that is known of the settings of one device type. */
export interface Model {
  /** What the cloud calls each register. */
  names: Record<number, string>
  base: Section[]
  advanced: Section[]
  super: Section[]
  /** The register of the device's own password, which opens the advanced settings. */
  password?: number
  /** The cloud says how the values of this type are shown, and what they are called. */
  defined?: true
}

/** Registers that follow each other, counted from 1: powerFactor1, powerFactor2 … */
export const series = (name: string, first: number, count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [first + index, `${name}${index + 1}`]))
