import { createRouter, createWebHashHistory } from 'vue-router'
import workMode from '../workmode/routes.ts'
import { arrive } from './opening.ts'
import routes from './routes.ts'

export const router = createRouter({ history: createWebHashHistory(), routes: [...workMode, ...routes] })
router.beforeResolve(arrive)
