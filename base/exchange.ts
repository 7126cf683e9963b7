let isCutOff = false
/** The cloud could not be reached when it was last asked: that is neither its fault nor a device's. */
export const cutOff = () => isCutOff

/** Waits for the cloud's reply, and notes whether one came. */
export async function reached<T>(reply: Promise<T>): Promise<T> {
  try {
    const found = await reply
    isCutOff = false
    return found
  } catch (error) {
    isCutOff = error instanceof TypeError
    throw error
  }
}

/** Asks a server and reads what it answers. Rejects when it refuses, or takes longer than it may. */
export async function exchange<T>(
  address: string,
  request: RequestInit,
  patience: number,
  read: (reply: Response) => Promise<T>,
): Promise<T> {
  const clock = new AbortController()
  const timer = setTimeout(() => clock.abort(), patience)
  try {
    const reply = await fetch(address, { ...request, signal: clock.signal })
    if (!reply.ok) throw new Error(`${address} answered ${reply.status}`)
    return await read(reply)
  } finally {
    clearTimeout(timer)
    isCutOff = false // on site it is the device that keeps silent
  }
}

/** Sends a form to a cloud service. What has no value stays out of it. */
export function postForm(address: string, fields: Record<string, unknown>, patience = 15_000): Promise<unknown> {
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  const pairs = given.map(([name, value]) => [name, String(value)])
  const request = { method: 'POST', body: new URLSearchParams(pairs) }
  return reached(exchange(address, request, patience, (reply) => reply.json()))
}
