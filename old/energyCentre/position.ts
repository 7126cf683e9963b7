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

/** A web view may not know where it is, or may not say. */
async function ofPhone(): Promise<Place | undefined> {
  const wish = { action: 'requestPermission', type: 'Location' }
  const allowed = await within(60_000, ask<{ result?: boolean }>('permission', wish, 'requestPermission'))
  if (!allowed?.result) return
  const answer = await within(10_000, ask<Place & { result?: boolean }>('getLocation'))
  return answer?.result ? answer : undefined
}

/** The country that the phone is in, by its English name; nothing where nobody says. */
export async function findCountry() {
  const place = (await within(30_000, ofBrowser())) ?? (await ofPhone())
  if (!place) return
  const { feature } = await import('@rapideditor/country-coder')
  return feature([Number(place.longitude), Number(place.latitude)])?.properties.nameEn
}
