/** A newer interface, and arc detection that is set in steps. */
export default { 172: 50, 401: 0b101, 416: 0b110 }
