/** It speaks English, and protects in all its stages. */
export default { 5: 1, 57: 3 }
