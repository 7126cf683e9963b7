import { postForm } from '../../base/exchange.ts'
import { settingCloud } from '../../base/settingCloud.ts'
import { local, session } from '../../base/storage.ts'
import { setString, type Channel, type Cloud } from '../../device/channels.ts'
import { oldFront, onSite } from '../../device/facts.ts'
import { is, text, type TextRow } from '../../device/rows.ts'
import { liveData } from './facts.ts'

// Texts that a charger keeps in words of four characters, the first in the highest byte. Only the cloud can read them.

const areas = { server: [2, 64], id: [65, 77], display: [78, 408] }

const bytesOf = (word: number) => [24, 16, 8, 0].map((shift) => (word >>> shift) & 0xff)
const textIn = (words: number[]) => new TextDecoder().decode(Uint8Array.from(words.flatMap(bytesOf).filter(Boolean)))

/** On the charger's own Wi-Fi its serial number comes from there, and an ended session doesn't lead to the login. */
const fromOnSite = (): Cloud => ({
  post: (path, body) => postForm(`${settingCloud()}/app_api${path}`, body),
  device: { tokenId: session('tokenId') || local('tokenId'), sn: session('RegSN'), inverterSn: '' },
})

async function kept({ cloud = fromOnSite() }: Channel, names: (keyof typeof areas)[]) {
  const { tokenId, sn } = cloud.device
  const offsets = JSON.stringify({ offset: 0, length: 409 })
  const reply = await cloud.post('/settingnew/initModule', { rwType: 4, offsets, tokenId, sn })
  const { success, result } = reply as { success?: boolean; result?: number[] }
  if (!success || !result?.length) return undefined
  return names.map((name) => textIn(result.slice(areas[name][0], areas[name][1]! + 1)))
}

/** The front ends allow texts of different lengths. */
const most =
  (old: number, others: number): TextRow['fields'][0]['most'] =>
  (at) =>
    at(oldFront) ? old : others

/** The operator's server, and how the charger is called there. */
export const operator: TextRow = {
  ...text(
    [
      { label: 'OCPPServer', most: most(64, 128), tooLong: 'ocppserver_length', unspaced: true },
      { label: 'OCPPChargerId', most: most(12, 25), tooLong: 'Charger_ID_length', unspaced: true },
    ],
    (channel) => kept(channel, ['server', 'id']),
    ({ cloud, option }, [OCPPServer = '', OCPPChargerId = '']) =>
      cloud
        ? setString(cloud, [OCPPServer, OCPPChargerId])
        : option('OCPPServerAndChargerId', { data: JSON.stringify({ OCPPServer, OCPPChargerId }) }),
  ),
  inCloud: true,
}

/** What the QR code on its display leads to. It can be changed on site. */
const display = { label: '=LCD QR Code', most: 256, tooLong: 'Ev_qrCode_error', unspaced: true as const }
export const qrCode: TextRow[] = [
  text([display], (channel) => kept(channel, ['display']), undefined, is(onSite, 0)),
  text(
    [display],
    async () => [(await liveData()).QRContent ?? ''],
    ({ option }, [value]) => option('QRContentSet', { data: JSON.stringify({ value }) }),
    is(onSite, 1),
  ),
]
