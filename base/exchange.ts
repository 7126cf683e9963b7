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
  }
}

/** Sends a form to a cloud service. */
export function postForm(address: string, fields: Record<string, unknown>, patience = 15_000): Promise<unknown> {
  const pairs = Object.entries(fields).map(([name, value]) => [name, String(value)])
  return exchange(address, { method: 'POST', body: new URLSearchParams(pairs) }, patience, (reply) => reply.json())
}
