/*
 * Declares the routes for finding, joining and following a power plant. Each component is imported
 * only when its route is needed, which keeps it out of the first load. All routes but the list
 * share the one `asked` object as their meta, so a change to it reaches all of them.
 */
import type { RouteRecordRaw } from 'vue-router'

/** Steps on the way through one power plant. */
const asked = { about: ['ask'] }

/**
 * `satisfies` checks the entries without widening their type. Two components serve two routes
 * each: PostalCode.vue for step-one and amber, EventDetails.vue for active-event and
 * history-details. A change to either has to suit both of its routes.
 */
export default [
  {
    path: '/vpp/list',
    name: 'FlipList',
    meta: { about: ['stationId'], example: { stationId: '100001', businessType: '1' } },
    component: () => import('./VppList.vue'),
  },
  { path: '/vpp/joined', name: 'FlipDetails', meta: asked, component: () => import('./JoinedProgram.vue') },
  { path: '/vpp/step-one', name: 'VppStepOne', meta: asked, component: () => import('./PostalCode.vue') },
  { path: '/vpp/step-two', name: 'VppStepTwo', meta: asked, component: () => import('./ProgramList.vue') },
  {
    path: '/vpp/step-two-details',
    name: 'VppStepTwoDetails',
    meta: asked,
    component: () => import('./ProgramOffer.vue'),
  },
  { path: '/vpp/step-three', name: 'VppStepThree', meta: asked, component: () => import('./EnrolForm.vue') },
  { path: '/vpp/amber', name: 'FlipAmber', meta: asked, component: () => import('./PostalCode.vue') },
  { path: '/vpp/join-amber', name: 'FlipJoinAmber', meta: asked, component: () => import('./JoinState.vue') },
  {
    path: '/vpp/program-details',
    name: 'VppProgramDetails',
    meta: asked,
    component: () => import('./ProgramDetails.vue'),
  },
  { path: '/vpp/active-event', name: 'VppActiveEvent', meta: asked, component: () => import('./EventDetails.vue') },
  { path: '/vpp/history', name: 'VppHistory', meta: asked, component: () => import('./EventHistory.vue') },
  {
    path: '/vpp/history-details',
    name: 'FlipHistoryDeatils',
    meta: asked,
    component: () => import('./EventDetails.vue'),
  },
] satisfies RouteRecordRaw[]
