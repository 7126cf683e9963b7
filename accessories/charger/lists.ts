export const onOff = { Disable: 0, Enable: 1 }
export const baudRates = { '=9600': 0, '=14400': 1, '=19200': 2, '=38400': 3, '=56000': 4, '=57600': 5, '=115200': 6 }
export const displayLanguages = {
  '=English': 0,
  '=Deutsch': 1,
  '=Türkçe': 2,
  '=русский': 3,
  '=Español': 4,
  '=Français': 5,
  '=Português': 6,
}
export const phases = { '=L1': 1, '=L2': 2, '=L3': 3 }
