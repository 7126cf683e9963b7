let isCutOff = false
/** Whether the last request to the cloud failed for want of a network. */
export const cutOff = () => isCutOff

/** Waits for a reply of the cloud, and remembers for `cutOff` whether it could be reached. */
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

/** Sends a request and reads the reply. Rejects on an HTTP error, and after `patience` milliseconds. */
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
    isCutOff = false // `reached` sets it for the cloud; a silent device on site doesn't count
  }
}

/**
 * Posts a form to a cloud service, without the fields that are undefined. Null becomes an empty text, or else the cloud
 * would store the word.
 */
export function postForm(address: string, fields: Record<string, unknown>, patience = 15_000): Promise<unknown> {
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  const pairs = given.map(([name, value]) => [name, String(value ?? '')])
  const request = { method: 'POST', body: new URLSearchParams(pairs) }
  return reached(exchange(address, request, patience, (reply) => reply.json()))
}
