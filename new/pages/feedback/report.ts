import { ref } from 'vue'
import { atMostOnce } from '../../../base/atMostOnce.ts'
import type { How } from '../../../base/page.ts'
import { t } from '../../../base/words.ts'
import { confirmed } from '../../../components/dialogs.ts'
import { dateText } from '../../../components/period.ts'
import type { Picture } from '../../../components/PictureGrid.vue'
import type { RelatedDevice } from '../../components/relatedDevices.ts'
import type { Fields } from '../../shell/cloud.ts'
import { goBack } from '../../shell/leave.ts'
import { router } from '../../shell/router.ts'
import { feedbackApi } from './requests.ts'

export const clock = () => new Date().toTimeString().slice(0, 5)

const newest = async (how: How) => (await feedbackApi.getFeedbackList({ pageNo: 1, pageSize: 1 }, how)).records[0]

function newReport() {
  /** The last report of before, null if it can't be read. It may say the same of another device. */
  const before = newest({ quiet: true }).catch(() => null)
  return {
    ticket: ref({ body: '', country: '', date: dateText(), time: clock(), issue: 0, sendEmail: 1 }),
    pictures: ref<Picture[]>([]),
    device: ref<RelatedDevice>(),
    create: atMostOnce<Fields, unknown>(feedbackApi.createTicket, async ({ subject }, how) => {
      const found = await newest(how)
      const last = await before
      return last !== null && found?.subject === subject && found?.createTime !== last?.createTime
    }),
  }
}
type Report = ReturnType<typeof newReport>

/** Who leaves a report half written finds it again. It is kept in memory only, and so for nobody else. */
let begun: Report | undefined
const isEmpty = ({ ticket, pictures }: Report) => !ticket.value.body && !pictures.value.length

export function openReport(isNew: boolean): Report {
  if (isNew || !begun || isEmpty(begun)) return (begun = newReport())
  begun.pictures.value = begun.pictures.value.filter(({ token }) => token) // the others were still being sent
  return begun
}

/** Asks before the web view closes: the report would be lost with it. */
export async function leave() {
  const closes = !router.currentRoute.value.query.from
  const loses = closes && begun && !isEmpty(begun)
  if (!loses || (await confirmed(t('afterSale.makeSureToQuit')))) goBack()
}

/** Forgets a report while it is being sent, and for good unless that fails. */
export async function sendReport(report: Report, fields: Fields) {
  begun = undefined
  try {
    await report.create(fields)
  } catch (error) {
    begun ??= report
    // A form that was opened meanwhile, and is still empty, gets it back.
    if (isEmpty(begun)) {
      begun.ticket.value = report.ticket.value
      begun.pictures.value = report.pictures.value
      begun.device.value = report.device.value
      begun.create = report.create
    }
    throw error
  }
}
