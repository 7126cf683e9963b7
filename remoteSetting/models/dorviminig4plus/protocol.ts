import { order as family } from '../families/miniG4/common.ts'

/** Here it is known where the gradients stand, and two points of Q(U). */
export const order = { ...family, 107: 427, 108: 430, 115: 81, 134: 101, 211: 209, 212: 210, 213: 434, 214: 435 }
