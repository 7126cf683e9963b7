/** Charging at night, in the first of two periods, at a fixed address of the home network. */
export default {
  16: 0x0101,
  28: 1,
  1110: 1,
  1111: 192,
  1112: 168,
  1113: 1,
  1114: 41,
  1115: 255,
  1116: 255,
  1117: 255,
  1118: 0,
  1119: 192,
  1120: 168,
  1121: 1,
  1122: 1,
}
