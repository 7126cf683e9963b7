/*
 * Hands on the super page of older storage devices unchanged.
 */
import superStorage from '../families/older/superStorage.ts'

export default superStorage
