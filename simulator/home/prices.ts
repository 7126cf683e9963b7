export const currency = { currencyCode: 'EUR', currencySymbol: '€' }

/** per kWh */
export const selling = 0.082
export const buying = (hour: number) => (hour < 6 ? 0.22 : hour >= 17 && hour < 21 ? 0.39 : 0.31)
