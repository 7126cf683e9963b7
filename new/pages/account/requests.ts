/*
 * Declares the request for the location; its answer is `unknown`, so callers must narrow it.
 */
import { get } from '../../shell/calls.ts'

export const getLocation = get<unknown>('/helvan/v1/sys/location')
