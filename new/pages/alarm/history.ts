/*
 * Keeps recent searches in a shared ref and writes each change to local storage, so both stay in
 * step as long as changes go through `keep`.
 */
import { shallowRef } from 'vue'
import { local, readJson } from '../../../base/storage.ts'

const key = 'alarmSearchHistory'

/** What was searched for, the latest first. */
export const history = shallowRef([readJson(local(key)) ?? []].flat().map(String))

function keep(texts: string[]) {
  history.value = texts
  localStorage.setItem(key, JSON.stringify(texts))
}

/**
 * Repeating a text moves it to the front: "b" on [a, b] gives [b, a]. An eleventh text pushes out
 * the oldest.
 */
export const remember = (text: string) => keep([text, ...history.value.filter((one) => one !== text)].slice(0, 10))
export const clearHistory = () => keep([])
