/** It counts the threshold of its arc detection in percent. */
export default { 125: 40, 126: 1 }
