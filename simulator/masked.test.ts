/*
 * Runs pairs of input and expected output through `masked` and compares whole results, so a case
 * fails when a secret stays readable and also when a harmless neighbour, such as `sn` or register
 * 29, gets masked.
 */
import { expect, test } from 'vitest'
import { masked } from './masked.ts'

test.each([
  [
    { token: 'abc', tokenMsg: 'Log in again' },
    { token: '•••', tokenMsg: 'Log in again' },
  ],
  [
    { pwd: 'WF01', bdPwd: '1', passWord: 'x', passwordapp: 'y', apiKey: 'z', sn: 'A' },
    { pwd: '•••', bdPwd: '•••', passWord: '•••', passwordapp: '•••', apiKey: '•••', sn: 'A' },
  ],
  [
    { subOption: 'pwd', Value: '246810' },
    { subOption: 'pwd', Value: '•••' },
  ],
  [
    { data: '{"num":1,"Data":[{"reg":0,"val":"5294"},{"reg":29,"val":"20"}]}' },
    {
      data: {
        num: 1,
        Data: [
          { reg: 0, val: '•••' },
          { reg: 29, val: '20' },
        ],
      },
    },
  ],
  [{ targetUrl: '/locals/x?pwd=246810&sn=A#b' }, { targetUrl: '/locals/x?pwd=•••&sn=A#b' }],
])('the log hides what opens a door: %j', (said, shown) => {
  // Compares by structure, as the case with JSON text comes back as a parsed object.
  expect(masked(said)).toEqual(shown)
})
