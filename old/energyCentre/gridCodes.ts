import { keep, local, readJson } from '../../base/storage.ts'
import type { GridCode } from '../shell/api.ts'

/** Compares both numbers, as different countries use the same `safetyCode`. */
export const isSame = (one?: GridCode | null, other?: GridCode | null) =>
  Number(one?.nationCode) === Number(other?.nationCode) && Number(one?.safetyCode) === Number(other?.safetyCode)

export const nameOf = ({ nationCode, nationName, safetyCode, safetyName }: GridCode) =>
  `${nationName ?? nationCode} / ${safetyName ?? safetyCode}`

export function groupsOf(codes: GridCode[]) {
  const groups = new Map<number, GridCode[]>()
  for (const code of codes) groups.set(code.nationCode, [...(groups.get(code.nationCode) ?? []), code])
  return [...groups].map(([nationCode, own]) => ({ nationCode, nationName: own[0]!.nationName, codes: own }))
}

const key = (wifiSn: string) => `eccUseSafety_${wifiSn}`
const kept = (wifiSn: string) => {
  const list = readJson(local(key(wifiSn)))
  return Array.isArray(list) ? (list as GridCode[]) : []
}
function keepCodes(wifiSn: string, codes: GridCode[]) {
  keep(localStorage, { [key(wifiSn)]: JSON.stringify(codes) })
  return codes
}

/** The codes that this gateway had lately, including the one in use. */
export function recentCodes(wifiSn: string, inUse?: GridCode | null) {
  const codes = kept(wifiSn)
  const isNew = inUse && !codes.some((one) => isSame(one, inUse))
  return keepCodes(wifiSn, (isNew ? [inUse, ...codes] : codes).slice(0, 6))
}

export const rememberCode = (wifiSn: string, code: GridCode) =>
  keepCodes(wifiSn, [code, ...kept(wifiSn).filter((one) => !isSame(one, code))].slice(0, 8))
