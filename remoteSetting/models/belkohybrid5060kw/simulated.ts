/** By a schedule that charges now. */
export default { 28: 5, 56: 3 }
