import { order as family } from '../families/miniG4/common.ts'

/** Here two points of Q(U) stand beside the gradients. */
export const order = { ...family, 107: 427, 108: 430, 213: 434, 214: 435 }
