import { post } from '../../shell/calls.ts'

const site = { page: ['siteId'] }

export const getIncomeData = post('/helvan/v1/overview/incomeInfo', site)
export const getForecastIncome = post('/helvan/v1/overview/forecastIncome', site)
export const getIncomeCal = post('/helvan/v1/overview/getIncomeCal', site)
