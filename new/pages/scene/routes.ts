import type { RouteRecordRaw } from 'vue-router'

const asked = { about: ['ask'] }
const recommended = (sceneSetId: string) => ({ about: ['siteId', 'sceneSetId'], example: { sceneSetId } })
const item = { meta: asked, component: () => import('./ItemEdit.vue') }

export default [
  {
    path: '/intelligent-scene/add',
    name: 'IntelligentSceneAdd',
    meta: { about: ['siteId', 'sceneSetId', 'epriceSceneIndex'] },
    component: () => import('./SceneEdit.vue'),
  },
  {
    path: '/intelligent-scene/condition-list',
    name: 'IntelligentSceneConditions',
    meta: asked,
    component: () => import('./Conditions.vue'),
  },
  {
    path: '/intelligent-scene/device-condition',
    name: 'IntelligentSceneDevice',
    meta: asked,
    component: () => import('./Devices.vue'),
  },
  {
    path: '/intelligent-scene/eprice-condition',
    name: 'IntelligentSceneEprice',
    meta: asked,
    component: () => import('./PriceKinds.vue'),
  },
  {
    path: '/intelligent-scene/effective-range',
    name: 'IntelligentSceneEr',
    meta: asked,
    component: () => import('./Days.vue'),
  },
  { path: '/intelligent-scene/device-config', name: 'IntelligentSceneDeviceConfig', ...item },
  { path: '/intelligent-scene/eprice-details', name: 'IntelligentSceneEpriceDetail', ...item },
  { path: '/intelligent-scene/plant-condition', name: 'IntelligentScenePlant', ...item },
  { path: '/intelligent-scene/normal-condition', name: 'IntelligentSceneNormal', ...item },
  {
    path: '/intelligent-scene/execution-log',
    name: 'SceneExecutionLog',
    meta: { about: ['siteId'] },
    component: () => import('./ExecutionLog.vue'),
  },
  {
    path: '/intelligent-scene/delec-price',
    name: 'ScenePriceTracking',
    meta: recommended('901'),
    component: () => import('./PriceScenes.vue'),
  },
  {
    path: '/intelligent-scene/nelec-price',
    name: 'SceneNegativePrice',
    meta: recommended('902'),
    component: () => import('./PriceScenes.vue'),
  },
  {
    path: '/intelligent-scene/disaster-warning',
    name: 'SceneDisaster',
    meta: recommended('903'),
    component: () => import('./WarningScene.vue'),
  },
  {
    path: '/intelligent-scene/stop-power',
    name: 'SceneStopPower',
    meta: recommended('904'),
    component: () => import('./WarningScene.vue'),
  },
] satisfies RouteRecordRaw[]
