/*
 * Checks the way from an application to what is sent, for a new one and for one that was refused
 * and read back from the cloud.
 */
import { expect, test } from 'vitest'
import { asSent, newApplication, sentApplication } from './application.ts'

test('a new application goes out without the numbers that it lacks', () => {
  const application = newApplication({ userName: 'Ada', zoneCode: '+49' })
  const sent = asSent(application, { id: '', ticketId: '' })
  expect(sent).toMatchObject({ userName: 'Ada', zoneCode: '49', websiteType: 0, rmaId: undefined, ticketId: undefined })
  expect(sent.rmaDetailInfoList).toEqual([expect.objectContaining({ platform: 1, sn: '', id: undefined })])
  // The ticket from the address is used only when the form has none.
  expect(asSent(application, { ticketId: '123456' }).ticketId).toBe('123456')
  application.recipient.zoneCode = '++86'
  // Only the first plus is taken off.
  expect(asSent(application, {}).zoneCode).toBe('+86')
})

test('a refused application is sent again with what it held', () => {
  const photo = (id: string, attachmentType?: number) => ({ id, attachmentType, url: `/${id}`, path: id })
  // Covers the odd cases of reading: a photo without a type, one of type 4, which has no list in
  // the form, and fields that the form doesn't know.
  const read = sentApplication({
    rmaType: 2,
    zoneCode: '49',
    phone: '15550100',
    ticketId: '7654321',
    errorComment: 'Too dark',
    rmaDetailInfoList: [{ sn: 'HB1', platform: 2, isRestart: 0, id: 5, checked: true }],
    attachmentFieldList: [photo('wall', 3), photo('plate'), photo('invoice', 4)],
  })
  const sent = asSent(read, { id: '8', ticketId: '123456' })
  // The ticket that the application already held wins over the one passed in.
  expect(sent).toMatchObject({ phone: '15550100', zoneCode: '49', rmaId: '8', ticketId: '7654321' })
  expect(sent).not.toHaveProperty('errorComment')
  // The device goes out under the id of the application, 8, and not under the 5 it was read with;
  // a 0 for "no" survives.
  expect(sent.rmaDetailInfoList[0]).toMatchObject({ sn: 'HB1', platform: 2, isRestart: 0, id: '8' })
  expect(sent.rmaDetailInfoList[0]).not.toHaveProperty('checked')
  // Photos come out by kind and not in the order read, so the plate, taken as type 1, precedes the
  // wall.
  expect(sent.attachmentFieldList).toEqual([
    { id: 'plate', attachmentType: 1 },
    { id: 'wall', attachmentType: 3 },
  ])
})
