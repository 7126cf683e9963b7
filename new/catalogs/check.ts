import type { Texts } from '../../base/words.ts'

/** The values that pages pass to a text. Every other text takes none. */
const passed: Record<string, string> = {
  'station_information.tableTemplate': 'a',
  'station_information.strategy': 'a',
  'strategy.system01Demand': 'index',
  'systemOverview.gun': 'num',
  oldValues: 'time',
  oldValuesNetwork: 'time',
  'hcSec.pvToast': 'time',
  'hcSec.yieldTip': 'time',
  'hcSec.consumedTip8': 'time',
  'hcTou.canBeSetAtMost': 'num',
  'messageInformation.instanceSucWord': 'oSn tSn time',
  'messageInformation.instanceFailWord': 'oSn tSn',
  'messageInformation.newFirmwareAvailableTips': 'dType fType ver',
  'messageInformation.invitationTips1': 'currentFirmName currentFirmNo',
  'messageInformation.invitationTips3': 'currentFirmName',
  'messageInformation.invitationTips4': 'currentFirmName',
  'messageInformation.invitationTips5': 'currentFirmName',
  'messageInformation.SITE_AUTH_APPLY_TIP': 'email site user',
  'messageInformation.SITE_AUTH_RECYCLE_TIP': 'email site user',
  'messageInformation.SITE_AUTH_RECEIVE_TIP': 'email site user',
  'messageInformation.SITE_AUTH_TIMEOUT_TIP': 'email site user',
  'messageInformation.INSTANCE_SHARE_SITE_AUTH_ADD_TIP': 'site user',
  'messageInformation.INSTANCE_SHARE_SITE_AUTH_REMOVE_TIP': 'site user',
  'messageInformation.INSTANCE_SHARE_SITE_AUTH_ACCEPT_TIP': 'site user',
  'messageInformation.INSTANCE_SHARE_SITE_AUTH_TIMEOUT_TIP': 'site user',
  'safetyCertification.time': 'day month year',
  'flipEnergy.joinProgram': 'name',
  'intelligent.startBefore': 'hour',
  'intelligent.priceSign': 'price',
  'serialport.normalOperateCellTemp': 'unit',
  'serialport.maxPowerTempCoef': 'unit',
  'serialport.sccurrentTempCoef': 'unit',
  'serialport.ocVoltageTempeCoef': 'unit',
  'Tolmar.useElectricityTipText': 'change month num status',
  'Tolmar.suggestionTip': 'num',
  'Tolmar.energyConsumptionTitle': 'most',
  'Tolmar.closeAiTips': 'benefit',
}

/** No page reads these, and translations may lack them. */
const unread = /^(V\d.*| |pleaseTrySomethingElse)$/

const flat = (texts: Texts, path = ''): [key: string, text: string][] =>
  Object.entries(texts)
    .filter(([key]) => !unread.test(key))
    .flatMap(([key, text]) => (typeof text === 'string' ? [[path + key, text]] : flat(text, `${path}${key}.`)))

function fault(key: string, text: string) {
  if (!text.trim()) return 'is empty'
  const names = [...new Set(text.match(/(?<=\{)\w+(?=\})/g))].sort().join(' ')
  if (names !== (passed[key] ?? '')) return `takes "${names}", pages pass "${passed[key] ?? ''}"`
  const plain = text.replace(/\{(\w+|'[^']*')\}/g, '')
  // The support address at the end of nmiHint is shown as it stands.
  if (/[{}|]/.test(plain) || (plain.includes('@') && key !== 'nmiHint')) return 'breaks the message format'
  if (key === 'adapterBoxDetails.addStepErrTip3' && !text.includes('1')) return 'lacks the 1 that gives way to a number'
  if (/(?=\p{L}*\p{Script=Cyrillic})(?=\p{L}*\p{Script=Latin})\p{L}+/u.test(plain)) return 'mixes scripts in a word'
}

const numbersIn = (text: string) => (text.match(/\d+/g) ?? []).map(Number)
/** A lost number changes what a text says. Japan knows its first wind turbine by no number. */
const lost = (key: string, text: string, english: string) =>
  key !== 'windTurbine.windTurbine1' && numbersIn(english).some((number) => !numbersIn(text).includes(number))

/** What is wrong with a catalog, with English as the model. */
export function faults(catalog: Texts, english: Texts): string[] {
  const texts = flat(catalog)
  const own = texts.map(([key]) => key)
  const model = new Map(flat(english))
  const told = texts.flatMap(([key, text]) => {
    const meant = model.get(key)
    if (meant === undefined) return `${key} is not in English`
    const what = fault(key, text) ?? (lost(key, text, meant) ? 'lacks a number' : undefined)
    return what ? `${key} ${what}` : []
  })
  told.push(...[...model.keys()].filter((key) => !own.includes(key)).map((key) => `${key} is missing`))
  return told.length || own.join() === [...model.keys()].join() ? told : ['its keys have another order than in English']
}
