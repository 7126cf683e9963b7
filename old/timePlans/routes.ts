/*
 * Routes of the plan pages, handed to `sharing` together with the key `siteDetailData`. A draft
 * carries a plan through several steps: the entry pages clear it unless the user steps back from
 * the rules page, and the later steps open only while a draft exists, or else redirect to
 * `/touindex`. Adding and editing share components and differ in their `props`.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { sharing } from '../shell/opened.ts'
import { deleteDraft, hasDraft } from './flow.ts'

/** Deletes the draft, unless the user comes back from the next step. */
const newDraftUnlessFrom =
  (next: string) =>
  (_: unknown, { name }: RouteLocationNormalized) => {
    // Vue Router passes the page being left as the second argument. Coming from `newtimeplan` back
    // to `/addstrategy` keeps the draft, coming from `TouIndex` deletes it. The name given must be
    // exactly that of the route below, or a step back would lose the input.
    if (name !== next) deleteDraft()
  }
/** After a plan was saved, the phone's back key leads to these pages again: without a draft they redirect. */
const needsDraft = () => hasDraft() || '/touindex'

const templates = '/touindex?active=2'
const entry = () => import('./PlanEntry.vue')
const rules = () => import('./PlanRules.vue')
const template = () => import('./Template.vue')

export default sharing(
  ['siteDetailData'],
  [
    { path: '/touindex', name: 'TouIndex', component: () => import('./Plans.vue') },
    { path: '/strategydetail', name: 'StrategyDetail', component: () => import('./PlanDetail.vue') },
    { path: '/addtemplate', name: 'AddTemplate', component: template, props: { back: templates } },
    { path: '/addruletemplate', name: 'AddRuleTemplate', component: template, props: { back: '/addrules' } },
    { path: '/edittemplate', name: 'EditTemplate', component: template, props: { back: templates, edits: true } },

    { path: '/addstrategy', name: 'AddStrategy', component: entry, beforeEnter: newDraftUnlessFrom('newtimeplan') },
    {
      path: '/editstrategy',
      name: 'EditStrategy',
      component: entry,
      props: { edits: true },
      beforeEnter: newDraftUnlessFrom('edittimeplan'),
    },
    { path: '/newtimeplan', name: 'newtimeplan', component: rules, beforeEnter: needsDraft },
    {
      path: '/edittimeplan',
      name: 'edittimeplan',
      component: rules,
      props: { edits: true },
      beforeEnter: needsDraft,
    },
    { path: '/addrules', name: 'AddRules', component: () => import('./RuleEdit.vue'), beforeEnter: needsDraft },
    {
      path: '/savestrategy',
      name: 'SaveStrategy',
      component: () => import('./PlanSave.vue'),
      beforeEnter: needsDraft,
    },
    { path: '/editlist', name: 'EditList', component: () => import('./PlanList.vue') },

    { path: '/holidays', name: 'Holidays', component: () => import('./Holidays.vue') },
    { path: '/editholiday', name: 'EditHoliday', component: () => import('./HolidayEdit.vue') },
  ],
)
