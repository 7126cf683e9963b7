import { reset } from '../families/miniG4/common.ts'
import { sensitivity } from '../families/miniG4/super.ts'

export default [reset, sensitivity(10)]
