/*
 * Takes an owner through applying for a replacement, first as a new application and then as a
 * second try after a refusal. Photos are sent apart from the form, so the tests check that the
 * form waits for them, that one which failed can be sent again, and that an old one is not lost
 * when the form is left. The picture is made in the browser, and its size is checked at the end to
 * see that it was turned.
 */
import { expect, type FrameLocator, type Page, test } from '@playwright/test'
import { badDay, desk, hold, loseAnswer, openPage, press } from './phone.ts'

test.use(desk)

/** A photo of a phone held sideways: 40 × 20 pixels, and a note that it has to be turned. */
async function photo(page: Page) {
  const address = await page.evaluate(() => {
    const canvas = document.createElement('canvas')
    canvas.width = 40
    canvas.height = 20
    return canvas.toDataURL('image/jpeg')
  })
  // A data URL has its base64 text after the comma; what stands before it is only the type.
  const picture = Buffer.from(address.split(',')[1]!, 'base64')
  const turned = Buffer.from('ffe100224578696600004d4d002a00000008000101120003000000010006000000000000', 'hex')
  // A JPEG begins with a marker of two bytes. The note has to be put right behind it, so the
  // picture is cut there.
  const buffer = Buffer.concat([picture.subarray(0, 2), turned, picture.subarray(2)])
  return { name: 'plate.jpg', mimeType: 'image/jpeg', buffer }
}

const addPhoto = async (page: Page, view: FrameLocator) =>
  view
    .getByLabel('Add', { exact: true })
    .first()
    .setInputFiles(await photo(page))

/**
 * The Delete button is awaited first, because before the photo is in the grid there is no loading
 * sign either, and the count of zero would pass too early.
 */
async function uploaded(view: FrameLocator) {
  await expect(view.getByRole('button', { name: 'Delete' })).toBeVisible()
  await expect(view.locator('.picture-grid .van-loading')).toHaveCount(0)
}

test('an owner applies for a replacement, and a photo that was refused is sent again', async ({ page }) => {
  // The user's data is kept back until the form is open and in use, so it has to be filled in when
  // it comes late.
  const user = hold(page, /userInfo/)
  const view = await openPage(page, 'Rma list')
  await press(view, 'RMA application')
  await view.getByLabel('Ticket number').fill('12345')
  await press(view, 'Save')
  await press(view, 'Confirm')
  await view.getByLabel('Ticket number').fill('123456')
  await press(view, 'Save')
  const goOn = await user
  await goOn()
  await expect(view.getByLabel('Phone number')).toHaveValue('15550100')
  await view.getByLabel('Shipping address').fill('Sonnenweg 7, Berlin')
  await view.getByLabel('E-mail').fill('me.home.example')
  await view.getByText('Recipient information').click()
  await press(view, 'Select')
  await view.getByRole('button', { name: /HB0000011/ }).click()
  await expect(view.getByLabel('Model')).not.toHaveValue('')

  await badDay(page, 'Nothing can be saved')
  await addPhoto(page, view)
  const again = view.getByRole('button', { name: 'Try again' })
  await expect(again).toBeVisible()
  // The second call with the same name ends the bad day, so from here on only the form itself
  // stands in the way of a submit.
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Submit')
  await expect(view.getByText('Please fill in the required fields')).toBeVisible()
  await view.getByLabel('Fault details').fill('The display is dead')
  await press(view, 'Submit')
  await expect(view.getByText('Please enter a valid email address').first()).toBeVisible()
  await view.getByLabel('E-mail').fill('me@home.example')
  await press(view, 'Submit')
  // The earlier submits stopped at an empty field and at the e-mail address. Only with both mended
  // does the unsent photo come up as the reason.
  await expect(view.getByText(/Some pictures have not been sent/)).toBeVisible()
  await again.click()
  await expect(again).toBeHidden()
  await uploaded(view)
  await press(view, 'Submit')
  await expect(view.getByText('Submitted')).toBeVisible()

  const card = view.getByRole('button', { name: /HB0000011 Under review/ }).first()
  const size = () =>
    card.getByRole('presentation').evaluate((one: HTMLImageElement) => [one.naturalWidth, one.naturalHeight])
  // Sent as 40 × 20 with the note, the picture must come back as 20 × 40. The size is polled
  // because an image has a natural size of 0 until it is loaded.
  await expect.poll(size).toEqual([20, 40])
})

test('a refused application keeps its photo until it is sent again', async ({ page }) => {
  const view = await openPage(page, 'Rma list')
  await view.getByRole('button', { name: /Rejected/ }).click()
  const drop = view.getByRole('button', { name: 'Delete' })
  await press(view, 'Apply again')
  await drop.click()
  await view.getByRole('button', { name: 'Back' }).last().click()
  await press(view, 'Confirm')
  await press(view, 'Apply again')
  // The photo was deleted before, but the form was left without submitting. That there is
  // something to delete again shows that it was kept.
  await drop.click()
  await addPhoto(page, view)
  await uploaded(view)
  // The wait starts only after the new photo is uploaded, so it is met only by a deletion from
  // here on.
  const deleted = page.waitForRequest(/delPicture/)
  // The answer to the application is lost, yet the list must show it as under review and no longer
  // as rejected.
  await loseAnswer(page, /putRma/)
  await press(view, 'Submit')
  await deleted
  await expect(view.getByRole('button', { name: /HB0000021 Under review/ })).toBeVisible()
  await expect(view.getByRole('button', { name: /Rejected/ })).toBeHidden()
})
