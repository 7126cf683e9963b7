import type { Line, PageWord } from './line.ts'

const levels: PageWord[] = ['basic', 'advanced', 'super']
const twice: PageWord[] = [...levels, 'basicPT', 'advancedPT', 'superPT']
const withHub: PageWord[] = ['set', ...levels]

const line = (name: string, key: string, types: number[], words: PageWord[], more?: Partial<Line>): Line => ({
  name,
  key,
  types,
  pages: Object.fromEntries(words.map((word) => [word, null])),
  ...more,
})

/** Lines whose paths and types are known. A folder in models/ takes the place of its entry here. */
export const planned: Line[] = [
  line('Dorvi Hybrid G3', 'dorvihybridg3', [3], twice, { gerrowin: {} }),
  line('Dorvi Hybrid G4', 'dorvihybridg4', [15], withHub, { gerrowin: { set: 'Set' } }),
  line('Dorvi Hybrid G5', 'dorvihybridg5', [23, 41], withHub),
  line('Dorvi BRENK 10K', 'DorviBRENK10K', [34], withHub),
  line('Dorvi Hybrid Split G4', 'dorvihybridsplitg4', [17], ['basic', 'advanced']),
  line('Pelmo Hybrid', 'hybridpelmo', [10, 11, 12], levels),
  line('Pelmo Hybrid G2', 'pelmohybridg2', [19, 20, 21], levels),
  line('Pelmo Hybrid G3', 'pelmoHybridg3', [47], withHub),
  line('Dorvi AC', 'dorviac', [9], levels),
  line('Kavri ESS HB', 'kavriesshb', [13], ['basic', 'advanced'], { codes: { any: true } }),
  line('Kavri ESS HB2', 'kavriesshb', [38], ['basic2', 'advanced2'], { codes: { any: true } }),
  line('Belko Hybrid G1', 'belkohybridg1', [5], twice, { gerrowin: {} }),
  line('Belko Hybrid G4', 'belkohybridg4', [14], withHub, { gerrowin: { set: 'Set', setlist: 'list' } }),
  line('Belko Hybrid G4 PLUS', 'BelkoHybridG4PLUS', [32], withHub),
  line('Belko Hybrid G5', 'belkohybridg5', [24, 35, 39, 40], withHub),
  line('Belko Hybrid 15-30 kW', 'belkohybrid1530kw', [25, 43], withHub, { local: { setlist: 'setList' } }),
  line('Belko Hybrid 50-60 kW', 'belkohybrid5060kw', [31], withHub, { local: { setlist: 'setList' } }),
  line('Lunto GAVO', 'LuntoGAVO', [36, 37], withHub, { local: { setlist: 'setList' } }),
  line('Dorvi Boost Pro', 'dorviboostpro', [8], levels),
  line('Dorvi Boost Mini G4', 'dorviboostminig4', [18, 22], levels),
  line('Dorvi Mini G4 PLUS', 'dorviminig4plus', [44], levels),
  line('Dorvi Smart G2', 'dorviSmartg2', [26], levels),
  line('Belko GRESH', 'belkogresh', [7], twice, { gerrowin: {} }),
  line('Belko GRESH VAV I2', 'belkogreshprog2', [16], levels, { gerrowin: {} }),
  line('Belko Big', 'belkobig', [100, 101], levels, { gerrowin: {} }),
  line('Belko 20K-30K', 'belko20k30k', [6], twice),
]

/** Pages of accessories that other front ends and the phone open by these paths. */
export const plannedPaths = `
/rippleControl /ecc-rippleControl /meter /meterPT /bdmeter /bdmeterPT
/rfcontrol /relay1 /relay2 /relay1PT /relay2PT /bdrfcontrol /bdrelay1 /bdrelay2 /bdrelay1PT /bdrelay2PT
/ev-charge /EvTwoBasic /EvTwochargerSetting /EvTwoAdvanced /EVsettingtype /chargerg2home /chargerg2home-information
/chargerg2home-chargersetting /chargerg2home-advancedsetting /chargerg2ocpp /chargerg2modbus
/localEVsetFamily /localEVsetOperation /settingtype /bdchargerg2home /bdchargerg2ocpp /bdchargerg2modbus
/local-chargerg2home-information /local-chargerg2home-chargersetting /local-chargerg2home-advancedsetting
/settingTwoLocal /EvTwoBasicLocal /EvTwochargerSettingLocal /EvTwoAdvancedLocal /EvTwoRestrictLocal
/adaptersettings /bdadapter-box /bdadaptersettings /bdadapterstepsetting /bdadapterschedule /Fenwyl
`.match(/\S+/g)!
