import { ask } from '../../base/phone.ts'
import { within } from '../../base/poll.ts'

interface Place {
  latitude: number
  longitude: number
}

const ofBrowser = () =>
  new Promise<Place | undefined>((found) => {
    if (!navigator.geolocation) return found(undefined)
    const how = { maximumAge: 3000, timeout: 5000, enableHighAccuracy: true }
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => found(coords),
      () => found(undefined),
      how,
    )
  })

/** Asks the app, as some web views don't give their position. */
async function ofPhone(): Promise<Place | undefined> {
  const wish = { action: 'requestPermission', type: 'Location' }
  const allowed = await within(60_000, ask<{ result?: boolean }>('permission', wish, 'requestPermission'))
  if (!allowed?.result) return
  const answer = await within(10_000, ask<Place & { result?: boolean }>('getLocation'))
  return answer?.result ? answer : undefined
}

/** The English name of the country that the phone is in, or undefined if its position is unknown. */
export async function findCountry() {
  const place = (await within(30_000, ofBrowser())) ?? (await ofPhone())
  if (!place) return
  const { feature } = await import('@rapideditor/country-coder')
  return feature([Number(place.longitude), Number(place.latitude)])?.properties.nameEn
}
