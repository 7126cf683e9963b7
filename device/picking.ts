import { shallowRef } from 'vue'

export interface Column {
  text: string
  value: number
  disabled?: boolean
}
interface Question {
  title: string
  columns: Column[][]
  chosen: number[]
  answer(chosen: number[]): void
}

/** One picker serves all rows of a page. */
export const question = shallowRef<Question>()
