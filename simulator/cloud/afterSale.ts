/*
 * Answers the feedback and warranty lists from rows that are generated anew for each request, then
 * filtered and cut into one page. The only lasting state is the corrections kept in the world.
 * They are laid over the generated warranties each time, so an update shows up in the next list
 * and in its filters.
 */
import { bare, refuse } from '../answer.ts'
import { sitesOf } from '../home/asked.ts'
import { countries } from '../home/countries.ts'
import { dateText, dayOf } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { models, serial } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'

// What the old front end shows of feedback and warranties.

function page<Row>(all: Row[], { current, size }: Record<string, string>) {
  // These requests say current and size where pageOf expects pageNo and pageSize, and their reply
  // calls the records rows.
  const { total, records: rows } = pageOf(all, { pageNo: current, pageSize: size })
  return bare({ code: 200, data: { total, rows } })
}
/**
 * A missing filter becomes empty text, which is part of any text, so it lets every row through.
 */
const has = (text: string, wanted: unknown) => text.toLowerCase().includes(String(wanted ?? '').toLowerCase())

/**
 * Rows run backwards in steps of three days: row 0 is created today about yesterday, row 22 is
 * created 66 days ago about the day before that.
 */
function feedback({ world }: Call) {
  const today = dayOf(world.now())
  return Array.from({ length: 23 }, (_, index) => ({
    id: String(index),
    type: index % 2 ? 'App' : 'Device',
    description: index % 2 ? 'The app shows yesterday as empty.' : 'The fan is loud at noon.',
    nation: 'Germany',
    sn: index % 2 ? '' : 'HB0000011',
    email: 'owner@home.example',
    visitFlag: index % 3 ? 0 : 1,
    happenTimeStr: dateText(today - 3 * index - 1),
    createTimeStr: dateText(today - 3 * index),
  }))
}

/**
 * Holds the corrections by place number. The update route writes into this same object, so it must
 * stay the one that world.keep hands out.
 */
const edits = ({ world }: Call) => world.keep('corrected warranties', (): Record<string, object> => ({}))
/**
 * The correction is spread last so that it wins over the generated fields. A place without one
 * spreads undefined, which adds nothing.
 */
const warranties = (call: Call) =>
  sitesOf(call.user)
    .slice(0, 300)
    .map((place) => ({
      id: String(place.number),
      checkStatus: place.number % 3,
      sn: serial('inverter', place),
      enableFlag: place.silent ? 0 : 1,
      editFlag: 1,
      upgradeFlag: place.number % 2,
      wifiSn: serial('dongle', place),
      model: models[place.model].name,
      nation: 'Germany',
      siteName: place.name,
      crmStartTime: dateText(place.built),
      crmEndTime: dateText(place.built + 3652),
      ...edits(call)[place.number],
    }))

export default {
  'POST /app_api/feedback/page': (call) => {
    // Dates are compared as text and both ends count as inside, so the request must use the format
    // of dateText.
    const { sn, startDate, endDate } = call.body
    const found = feedback(call).filter(
      (one) =>
        has(one.sn, sn) && (!startDate || one.happenTimeStr >= startDate) && (!endDate || one.happenTimeStr <= endDate),
    )
    return page(found, call.body)
  },
  'POST /app_api/warranty/page': (call) => {
    // The status must come as text: '0' is truthy and selects status 0, while a number 0 would
    // count as no filter.
    const { sn, siteName, checkStatus } = call.body
    const found = warranties(call).filter(
      (one) => has(one.sn, sn) && has(one.siteName, siteName) && (!checkStatus || `${one.checkStatus}` === checkStatus),
    )
    return page(found, call.body)
  },
  'POST /app_api/warranty/nations': () => bare({ code: 200, data: countries.map(([, name]) => name) }),
  'POST /app_api/warranty/models': () =>
    bare({
      code: 200,
      data: Object.values(models).map(({ type, name }) => ({ id: `${type}`, inverterTypeName: name })),
    }),
  'POST /app_api/warranty/update': (call) => {
    const { id, nation, model, siteName } = call.body
    // Looks among the user's own rows, so a warranty of a site outside that list is refused too.
    if (!warranties(call).some((one) => one.id === id)) refuse('This warranty is not known.', 404)
    // Replaces an earlier correction as a whole, so a request has to send all three fields. One
    // left out would cover the generated value with undefined.
    edits(call)[id] = { nation, model, siteName }
    return bare({ code: 200 })
  },
} satisfies Answers
