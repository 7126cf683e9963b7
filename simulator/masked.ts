const secretName = /pwd|pass(word)?(app)?$|^(web)?token(id)?$|^apiKey$/i

/** A message as the log shows it: JSON in texts is parsed, and passwords, codes and tokens are masked. */
export function masked(value: unknown): unknown {
  if (typeof value === 'string') return masksText(value)
  // Long lists are registers, which can include codes.
  if (Array.isArray(value)) return value.length < 100 ? value.map(masked) : `${value.length} values`
  if (value === null || typeof value !== 'object') return value
  const record = value as Record<string, unknown>
  const hidden = (name: string) =>
    secretName.test(name) ||
    (name === 'Value' && record.subOption === 'pwd') ||
    (name === 'val' && Number(record.reg) === 0) ||
    (name === 'value' && secretName.test(String(record.field)))
  return Object.fromEntries(
    Object.entries(record).map(([name, inner]) => [name, hidden(name) && inner !== '' ? '•••' : masked(inner)]),
  )
}

function masksText(text: string): unknown {
  if (/^[[{]/.test(text)) {
    try {
      return masked(JSON.parse(text))
    } catch {
      // It isn't JSON.
    }
  }
  return text.replace(/([?&](?:pwd|password|token|tokenId|webToken)=)[^&#]+/gi, '$1•••')
}
