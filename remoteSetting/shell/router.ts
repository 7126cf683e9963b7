import { createRouter, createWebHashHistory } from 'vue-router'
import { toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import workMode from '../workmode/routes.ts'
import { arrive, setOut } from './opening.ts'
import routes from './routes.ts'

export const router = createRouter({ history: createWebHashHistory(), routes: [...workMode, ...routes] })
router.beforeEach(setOut)
router.beforeResolve(arrive)
router.onError(() => toast(t('PageNotLoaded'), 'error'))
