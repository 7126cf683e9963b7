import { type Ref, ref, watch } from 'vue'
import type { Router } from 'vue-router'
import { keep, readJson, session } from '../../base/storage.ts'
import { dateText } from '../../components/period.ts'
import type { PlannedInverter, Rule, Strategy } from '../shell/api.ts'

// A plan is edited on several pages, which share it through session storage.

function stored<Value>(key: string, fresh: Value) {
  const value = ref((readJson(session(key)) as Value | undefined) ?? fresh) as Ref<Value>
  watch(value, (now) => keep(sessionStorage, { [key]: JSON.stringify(now) }), { deep: true, flush: 'sync' })
  return value
}

/** Has the ids of its site and of the plan itself, as those in storage may have changed when it is saved. */
export type Draft = Omit<Strategy, 'snList'> & { siteId: string; id?: string }
/** A new plan, valid for a year from today. */
export function freshPlan(siteId = ''): Draft {
  const now = new Date()
  const last = new Date(now.getFullYear() + 1, now.getMonth(), now.getDate() - 1)
  return { siteId, name: '', descriptions: '', minSoc: 10, dates: `${dateText(now)},${dateText(last)}`, ruleList: [] }
}
export const storedDraft = (fresh: Draft) => stored('strategyJson', fresh)
export const storedInverters = () => stored<PlannedInverter[]>('snList', [])
/** The plan and its inverters before they were changed. */
export const storedBefore = () => stored<unknown[]>('strategyBefore', [])
/** The rule that is being edited, and its index in the plan. */
export const storedRule = () => stored<{ index: number; rule: Rule }>('ruleJson', { index: 0, rule: freshRule([]) })

export const hasDraft = () => !!session('strategyJson')
export const deleteDraft = () =>
  keep(sessionStorage, {
    strategyJson: undefined,
    strategyBefore: undefined,
    snList: undefined,
    timePlanType: undefined,
    ruleJson: undefined,
  })

/** A new rule. As each day can have only one rule, it starts with the days that have none yet. */
export const freshRule = (others: readonly Rule[]): Rule => ({
  name: '',
  weekdays: [1, 2, 3, 4, 5, 6, 7].filter((day) => !others.some(({ weekdays }) => weekdays.includes(day))),
  holiday: [],
  timePlan: [],
})

export const openRule = (router: Router, index: number, rule: Rule) => {
  keep(sessionStorage, { ruleJson: JSON.stringify({ index, rule }) })
  return router.push('/addrules')
}
