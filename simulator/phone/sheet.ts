import { shallowRef } from 'vue'

interface Choice<T> {
  text: string
  about?: string
  value: T
}
export interface Sheet {
  title: string
  text?: string
  choices: Choice<unknown>[]
  answer(value: unknown): void
}

/** The question that the phone itself shows over the page. */
export const sheet = shallowRef<Sheet>()

export function choose<T>(title: string, text: string, choices: Choice<T>[]): Promise<T | undefined> {
  sheet.value?.answer(undefined)
  return new Promise((resolve) => {
    const answer = (value: unknown) => {
      sheet.value = undefined
      resolve(value as T | undefined)
    }
    sheet.value = { title, text, choices, answer }
  })
}

export const confirm = async (title: string, text: string, yes = 'Allow', no = 'Don’t allow') =>
  (await choose(title, text, [
    { text: yes, value: true },
    { text: no, value: false },
  ])) ?? false

/** Stands for a screen of the app that isn't simulated. */
export const tell = (title: string, text: string) => choose(title, text, [{ text: 'OK', value: true }])
