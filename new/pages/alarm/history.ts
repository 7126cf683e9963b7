import { shallowRef } from 'vue'

const key = 'alarmSearchHistory'

function kept(): string[] {
  try {
    return [JSON.parse(localStorage.getItem(key) ?? '[]')].flat().map(String)
  } catch {
    return []
  }
}

/** What was searched for, the latest first. */
export const history = shallowRef(kept())

function keep(texts: string[]) {
  history.value = texts
  localStorage.setItem(key, JSON.stringify(texts))
}

export const remember = (text: string) => keep([text, ...history.value.filter((one) => one !== text)].slice(0, 10))
export const clearHistory = () => keep([])
