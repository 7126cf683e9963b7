import { sharing } from '../shell/opened.ts'

export default sharing(
  ['siteId', 'wifiSn'],
  [
    { path: '/eccDetail', name: 'EccDetail', component: () => import('./GatewayDetail.vue') },
    { path: '/eccSetList', name: 'EccSettings', component: () => import('./GatewaySettings.vue') },
    { path: '/eccControl', name: 'EccRestart', component: () => import('./GatewayRestart.vue') },
    { path: '/eccSubDevices', name: 'EccSubDevices', component: () => import('./SubDevices.vue') },
    { path: '/eccTopology', name: 'EccTopology', component: () => import('./Topology.vue') },
    { path: '/feedPowerControl', name: 'EccFeedInControl', component: () => import('./FeedInLimit.vue') },
    { path: '/eccnetworkParameter', name: 'EccGridCode', component: () => import('./GridCode.vue') },
    { path: '/eccRealTimeInfo', name: 'EccRealTime', component: () => import('./RealTime.vue') },
    { path: '/eccSystemSetting', name: 'EccThreePhase', component: () => import('./ThreePhase.vue') },
    {
      path: '/plcSetting',
      name: 'EccPlcSignal',
      component: () => import('./PlcSignal.vue'),
      meta: { example: { lower: '-100', upper: '-20' } },
    },
  ],
)
