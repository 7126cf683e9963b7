/** With two batteries. */
export default { 408: 1, 409: 1 }
