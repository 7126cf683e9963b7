/*
 * Lets people rename the three outputs. One function of the text row reads the names from the
 * cloud and stores a copy in the browser under localDoNameList; the other sends new names back.
 * The section is hidden on site, which is why both take the cloud for granted.
 */
import { keep, local, readJson } from '../../../base/storage.ts'
import { onSite } from '../../../device/facts.ts'
import type { Cloud } from '../../../device/channels.ts'
import { section, text } from '../../../device/rows.ts'

const keys = ['do1', 'do2', 'do3'] as const
type Names = Partial<Record<(typeof keys)[number], string>> & { inverterSn?: string }

const kept = () => (readJson(local('localDoNameList')) ?? []) as Names[]
const about = ({ device }: Cloud) => ({ inverterSn: device.inverterSn, tokenId: device.tokenId })
/**
 * An empty name falls back like a missing one: do1 shows as DO1.
 */
const texts = (names: Names = {}) => keys.map((key) => names[key] || key.toUpperCase())

/** What people call the three outputs. The cloud keeps it, and the phone for pages that can't ask. */
export const outputNames = section(
  'Outputs',
  [
    text(
      keys.map((key) => ({ label: `=${key.toUpperCase()}`, most: 30, tooLong: 'TooLong', lasting: true })),
      async ({ cloud }) => {
        const { result } = (await cloud!.post('/inverter/findInverterDo', about(cloud!))) as { result?: Names }
        if (!result) return
        // Drops the old entry of this inverter and keeps those of others, so repeated readings
        // don't pile up.
        const others = kept().filter(({ inverterSn }) => inverterSn !== about(cloud!).inverterSn)
        keep(localStorage, { localDoNameList: JSON.stringify([...others, result]) })
        return texts(result)
      },
      async ({ cloud }, given) => {
        // The texts come in the order of keys, so the first one belongs to do1.
        const names = Object.fromEntries(keys.map((key, index) => [key, given[index]]))
        const reply = await cloud!.post('/inverter/saveInverterDo', { ...about(cloud!), ...names })
        return (reply as { success?: boolean }).success ? 'done' : 'refused'
      },
    ),
  ],
  (at) => !at(onSite),
)
