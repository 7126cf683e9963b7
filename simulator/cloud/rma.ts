/*
 * Keeps the applications of a user to have a device replaced, with their photos. The list is made
 * at first use, with one sample for each state, and then stays in the world under the user's id. A
 * photo is uploaded first and gets an id; `putRma` looks the attachments up by these ids and puts
 * the application at the head of the list. The photos form one map for the whole world, not one
 * per user.
 */
import { refuse } from '../answer.ts'
import { countries } from '../home/countries.ts'
import { momentText } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { picture } from '../home/pictures.ts'
import { serial } from '../home/sites.ts'
import { sitesOf } from '../home/asked.ts'
import { keepUpload, uploadAddress } from '../home/uploads.ts'
import type { Answers, Call } from '../types.ts'

// Applications to have a device taken back and replaced.

const [inReview, rejected, awaitingShipment, shipped] = [1, 2, 3, 4]
const day = 86_400_000

/** An application in each state, the newest first. */
const applications = (call: Call) =>
  call.world.keep(`applications of ${call.user.id}`, () =>
    [inReview, rejected, awaitingShipment, shipped].map((rmaType, index) => {
      const { world, user } = call
      // Gives the moment `after` days past the creation, which lies 3 * index + 2 days back. The
      // application at index 2 was created 8 days ago and audited 7 days ago.
      const at = (after: number) => momentText(world.now((3 * index + 2 - after) * day))
      return {
        id: String(index + 1),
        rmaType,
        rmaNo: rmaType === inReview ? '' : `24${index}0117`,
        createTime: at(0),
        auditTime: rmaType === inReview ? '' : at(1),
        ...(rmaType === rejected && {
          rejectTime: at(1),
          errorComment: 'The type plate can’t be read in the photo. Please take it from nearer.',
        }),
        ...(rmaType === shipped && { deliveryTime: at(2), logistics: 'VX 0042 7719 DE' }),
        userName: user.name,
        phone: '15550100',
        zoneCode: '49',
        email: 'me@home.example',
        ticketId: '',
        address: 'Sonnenweg 7, 10115 Berlin',
        rmaDetailInfoList: [
          {
            sn: serial('inverter', sitesOf(user)[index % 2]!),
            deviceName: 'Belko hybrid',
            platform: 1,
            detailComment: 'The display is dead. It still feeds in.',
            isRestart: 0,
            installTime: '2024-05-14',
          },
        ] as Record<string, unknown>[],
        attachmentFieldList: [
          { id: 'plate', url: picture(call, 'inverter'), path: '/pictures/plate', attachmentType: 1 },
        ],
      }
    }),
  )

/**
 * Taken from the samples, so a field added there is part of the type as well.
 */
type Application = ReturnType<typeof applications>[number]
/**
 * Ids are compared as text, so a number in the call finds its application too.
 */
const find = (call: Call, id: unknown): Application =>
  applications(call).find((one) => one.id === String(id)) ?? refuse('This application is not known.')

/**
 * Keyed by the codes of `countries`. A country without an entry here is sent with an undefined
 * `areaCode`.
 */
const callingCodes: Record<string, string> = {
  AU: '61',
  AT: '43',
  BE: '32',
  CZ: '420',
  DK: '45',
  FR: '33',
  DE: '49',
  IE: '353',
  IT: '39',
  JP: '81',
  NL: '31',
  PL: '48',
  PT: '351',
  ES: '34',
  SE: '46',
  CH: '41',
  GB: '44',
  US: '1',
}

/** The photos that weren't deleted. */
const photos = (call: Call) =>
  call.world.keep('photos', () => new Map([['plate', { url: picture(call, 'inverter'), path: '/pictures/plate' }]]))

/**
 * In `queryRmaPage` a missing type or 0 lists all states. Each row shows the first device and the
 * first photo, or an empty address if there is no photo.
 */
export default {
  'POST /mesh/web/v1/rma/queryRmaPage': (call) =>
    pageOf(
      applications(call)
        .filter(({ rmaType }) => !call.body.rmaType || rmaType === Number(call.body.rmaType))
        .map(({ id, rmaType, rmaNo, createTime, rmaDetailInfoList, attachmentFieldList }) => ({
          id,
          rmaType,
          rmaNo,
          createTime,
          sn: rmaDetailInfoList[0]!.sn,
          imageUrl: attachmentFieldList[0]?.url ?? '',
        })),
      call.body,
    ),

  'GET /mesh/web/v1/rma/getRmaInfo': (call) => find(call, call.query.id),

  'POST /mesh/web/v1/rma/putRma': (call) => {
    const { rmaId, attachmentFieldList, ...sent } = call.body
    const all = applications(call)
    // With an id, an earlier application is sent again, which only a rejected one allows. Without
    // an id it is a new one.
    if (rmaId && find(call, rmaId).rmaType !== rejected) refuse('This application was not refused.')
    // The kept address and path win over those in the call. One deleted photo refuses the whole
    // application, and this happens before the list is touched.
    const kept = attachmentFieldList.map((one: { id: string }) => ({
      ...one,
      ...(photos(call).get(one.id) ?? refuse('A photo of this application is gone.')),
    }))
    // Spread after `sent`, so these win over fields of the same name in the call: each application
    // starts in review, without a number or an audit time.
    const fresh = { rmaType: inReview, rmaNo: '', createTime: momentText(call.world.now()), auditTime: '' }
    // Applications are replaced here but not removed, so the length plus one is a free id: 5 after
    // the four samples.
    const id = rmaId ? String(rmaId) : String(all.length + 1)
    const others = all.filter((one) => one.id !== id)
    // The array is changed in place because it is the one kept in the world; a new array would be
    // lost after this call. An application that is sent again moves to the front.
    all.splice(0, all.length, { ...sent, ...fresh, id, attachmentFieldList: kept }, ...others)
    return null
  },

  'GET /unionUser/app/v1/area/get/getSysAreaMsg': () =>
    countries.map(([code, enName]) => ({ enName, areaCode: callingCodes[code] })),

  'POST /helvan/v1/picture/uploadPicture': (call) => {
    // The upload and the photo share this id, which `putRma` and `delPicture` expect later.
    const id = keepUpload(call)
    const photo = { url: uploadAddress(call, id), path: `/pictures/${id}` }
    photos(call).set(id, photo)
    return { id, ...photo }
  },

  'POST /helvan/v1/picture/delPicture': (call) => photos(call).delete(call.body.id),
} satisfies Answers
