import { sensitivity } from '../families/miniG4/super.ts'
import { reset } from '../families/miniG4/common.ts'

export default [reset, sensitivity(10)]
