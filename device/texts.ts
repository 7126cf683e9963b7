import { computed, watch } from 'vue'
import type { Device } from './device.ts'
import type { TextRow } from './rows.ts'

/** The texts of a row, which are read after each read of the device. */
export function useTexts(device: Device, row: TextRow) {
  watch(device.state, (state) => state !== 'reading' && !row.assumed && device.readTexts(row), { immediate: true })
  return computed(() => device.texts.get(row))
}
