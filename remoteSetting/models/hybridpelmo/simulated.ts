/** Charging at night, at a fixed address of the home network, with all protection and the power factor switched on. */
export default {
  ...{ 61: 0, 153: 0b0000_0101_1111, 230: 1, 268: 1, 298: 1, 575: 1 },
  ...{ 253: 192, 254: 168, 255: 1, 256: 40, 257: 192, 258: 168, 259: 1, 260: 1 },
  ...{ 353: 255, 354: 255, 355: 255, 356: 0, 357: 0x1b00, 358: 0x2c3d, 359: 0x4e5f },
}
