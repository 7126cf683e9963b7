// What micro inverters and rapid-shutdown units report to the older services.

const voltages = ['1', '2'].map((input) => ({ code: `PV${input} voltage`, value: `pv${input}Voltage`, remark: 'V' }))
const dictionaries: Record<string, { code: string; value: string; remark?: string }[]> = {
  FIRM_TEM_NAME: [{ code: 'Temperature', value: 'temperature' }],
  INVERTER_STATE_ARGS_0: [{ code: 'Temperature', value: 'temperature', remark: '℃' }, ...voltages],
  INVERTER_STATE_ARGS_1: voltages,
  INVERTER_STATE_ARGS_16: [{ code: 'Inside temperature', value: 'inverterTemperature', remark: '℃' }],
  INVERTER_STATE_ARGS_28: [{ code: 'Power', value: 'pac1', remark: 'W' }],
  INVERTER_STATE_ARGS_29: [{ code: 'Power', value: 'pac1', remark: 'W' }],
}

export const reportedBy = (dictionary: string) => dictionaries[dictionary] ?? []

/** The value of a key when the sun gives this share (0 to 1) of the highest power. */
export function reported(key: string, sun: number) {
  if (key.endsWith('Voltage')) return sun && Math.round(300 + 80 * Math.sqrt(sun)) / 10
  return key.endsWith('emperature') ? Math.round((8 + 30 * sun) * 100) / 100 : Math.round(800 * sun)
}
