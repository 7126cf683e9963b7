/** As its registers count them: its newer pages show some of them so. */
export default { 206: 2530, 207: 1840, 208: 2640, 209: 4750, 210: 5150, 84: 2440, 85: 2480, 86: 2530, 551: 5150 }
