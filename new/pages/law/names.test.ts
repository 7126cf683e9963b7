/*
 * Checks how company and app are read from the end of an address, with `second` telling whether an
 * app may follow.
 */
import { expect, test } from 'vitest'
import { namesIn } from './names.ts'

/**
 * Ends in 'privacy', so that a row can add `_2` or go straight on.
 */
const page = 'https://m.vexara.example/index.html?lang=en_US#/law/sun/privacy'

// A lone '%' is no valid escape, yet must come through as written.
test.each([
  ['a blank', `${page}_2/en_us?companyName=Sun%20%26%20Sons`, true, 'Sun & Sons', 'Sun & Sons'],
  ['an app', `${page}_2/en_us?companyName=Sun%20Sons&appName=Sun&Co`, true, 'Sun Sons', 'Sun&Co'],
  [
    'no app on the first page',
    `${page}/en_us?companyName=Sun&appName=Sky`,
    false,
    'Sun&appName=Sky',
    'Sun&appName=Sky',
  ],
  ['a bare sign', `${page}/en_us?companyName=100%`, false, '100%', '100%'],
  ['nothing', `${page}/en_us`, true, '', ''],
])('an address with %s', (_, address, second, company, app) =>
  expect(namesIn(address, second)).toEqual({ company, app }),
)
