import basic from '../families/miniG4/basic.ts'

/** Of this line nobody knows whether it has them where its sister does. */
export default basic
