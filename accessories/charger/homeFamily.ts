/*
 * Joins basics and settings into one table, which homeAll.ts adapts further.
 */
import basics from './homeBasics.ts'
import settings from './homeSettings.ts'

export default [...basics, ...settings]
