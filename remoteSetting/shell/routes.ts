import type { RouteRecordRaw } from 'vue-router'
import { secondPiles } from '../../accessories/charger/orders.ts'
import { accessoryRoutes } from '../../accessories/routes.ts'
import { inHand } from '../../device/inHand.ts'
import { newer, older, type Attached } from '../models/families/attached/pages.ts'
import type { Line, PageWord, Word } from '../models/line.ts'
import { granted, levelOf } from './access.ts'
import { askStandards } from './askStandards.ts'
import { leave } from './leave.ts'
import {
  addressesOf,
  addressIn,
  entryOf,
  hasTwins,
  hubPath,
  lineOf,
  lines,
  rowsOf,
  startOf,
  type Address,
} from './lines.ts'
import { begin } from './opening.ts'
import { cloudOf } from './requests.ts'

/** Whether the device in hand can be one that takes settings by their names, or by registers, as far as its opener said. */
function maySpeak(isOlder: boolean) {
  const { transportType } = inHand()
  return !transportType || (transportType !== '1') === isOlder
}

/** Pages above the basic level need a code. Without it they redirect to the hub, and the device isn't read. */
const enterPage = (line: Line, word: PageWord, local: boolean) => () => {
  const level = levelOf(word)
  if (level > 1 && granted() < level) return 'set' in line.pages ? startOf(line, local) : hubPath(local)
  const ask = () => askStandards(Number(inHand().inverterType || line.types[0]))
  if (level === 2) void ask()
  const reading = begin(line, rowsOf(line.pages[word]!, local), local, `${word}PT` in line.pages)
  // Loaded for later, when the phone is on the device's own Wi-Fi and can't reach the cloud.
  if (!local) void reading.then(ask)
}

/**
 * An old address can open the page of another line, where registers have other meanings: it redirects to the pages of
 * the device in hand. So do pages that don't fit how the device takes settings, by names or by registers.
 */
const checkDevice = (line: Line, word: Word, local: boolean) => () => {
  const type = inHand().inverterType
  const isOfLine = !type || line.types.includes(Number(type))
  const isSpokenSo = !hasTwins(line) || maySpeak(!word.endsWith('PT'))
  return (isOfLine && isSpokenSo) || entryOf(type || line.types[0], local)
}

function routeOf(line: Line, { path, word, local }: Address): RouteRecordRaw {
  const props = { line, word, local }
  const check = checkDevice(line, word, local)
  if (word === 'setlist') return { path, props, component: () => import('../pages/LineMenu.vue'), beforeEnter: check }
  const component = word === 'set' ? () => import('../pages/LineHub.vue') : () => import('../pages/Parameters.vue')
  return { path, props, component, beforeEnter: [check, enterPage(line, word, local)] }
}

/** Inverters whose settings begin at the common hub. */
const atHub = { types: lines.filter((line) => !('set' in line.pages)).flatMap((line) => line.types), category: 1 }

/** The pages for meters and loads. They have the same paths on all lines. */
const attached = (isOlder: boolean) => {
  const types = atHub.types.filter((type) => !isOlder || hasTwins(lineOf(type)!))
  const routeTo = ({ word, title, rows, load }: Attached, local: boolean): RouteRecordRaw => ({
    path: addressIn(word, local),
    meta: { types, category: 1, local, older: isOlder },
    component: () => import('../pages/AttachedPage.vue'),
    props: { title, back: load ? addressIn('rfcontrol', local) : hubPath(local) },
    beforeEnter() {
      const line = lineOf(inHand().inverterType)
      if (!line || !maySpeak(isOlder)) return hubPath(local)
      void begin(line, rows, local, isOlder)
    },
  })
  return (isOlder ? older : newer).flatMap((page) => [routeTo(page, false), routeTo(page, true)])
}

/** The app opens this page by its path; it always speaks through the cloud. */
function enterWorkMode() {
  const line = lineOf(inHand().inverterType)
  if (line?.workMode) void begin(line, line.workMode, false)
}

/** Also stores whether the session goes through the cloud, as older pages write accordingly. */
const enter = (local: boolean) => () => {
  localStorage.setItem('isRemote', local ? '0' : '1')
  return entryOf(inHand().inverterType, local)
}

export default [
  { path: '/', component: () => import('../pages/Start.vue') },
  { path: '/inverter', redirect: enter(false) },
  { path: '/bdinverter', redirect: enter(true) },
  // The new front end opens the settings of all chargers here, and says of which kind this one is.
  {
    path: '/ev-charge',
    redirect: () => (secondPiles.includes(Number(inHand().pileType)) ? '/EvTwo' : '/chargerg2home'),
  },
  ...[false, true].flatMap((local) => [
    { path: hubPath(local), component: () => import('../pages/DeviceHub.vue'), props: { local }, meta: atHub },
    {
      path: addressIn('rfcontrol', local),
      component: () => import('../pages/LoadMenu.vue'),
      props: { local },
      meta: atHub,
    },
  ]),
  ...attached(true),
  ...attached(false),
  { path: '/rippleControl', component: () => import('../pages/RippleControl.vue') },
  { path: '/ecc-rippleControl', component: () => import('../pages/DemandResponse.vue') },
  { path: '/Fenwyl', component: () => import('../pages/Fenwyl.vue'), meta: { category: 6, types: [16] } },
  { path: '/miniInv', component: () => import('../pages/MiniInverter.vue') },
  { path: '/inverter-login', component: () => import('../pages/Login.vue') },
  { path: '/workmode', component: () => import('../pages/WorkMode.vue'), beforeEnter: enterWorkMode },
  {
    path: '/network',
    component: () => import('../pages/Network.vue'),
    meta: { example: { ssidFlag: '1', factoryResetFlag: '1' } },
  },
  { path: '/testresult', component: () => import('../pages/TestResult.vue'), props: { local: false } },
  { path: '/bdtestresult', component: () => import('../pages/TestResult.vue'), props: { local: true } },
  { path: '/bdteststart', component: () => import('../pages/TestStart.vue') },
  ...accessoryRoutes({ cloud: ({ deviceType }) => cloudOf(deviceType), leave }),
  // The way back that the pages of one line take in the gerrowin edition.
  { path: '/DunmoHybridKSeriesSet', redirect: '/inverter14Set' },
  ...lines.flatMap((line) => addressesOf(line).map((address) => routeOf(line, address))),
  { path: '/:pathMatch(.*)*', component: () => import('../pages/Missing.vue') },
] satisfies RouteRecordRaw[]
