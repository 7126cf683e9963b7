/*
 * Answers who is logged in, joining the call's user with contact details that are the same for
 * everyone.
 */
import type { Answers } from '../types.ts'

export default {
  'GET /helvan/v1/user/userInfo': ({ user }) => ({
    userId: user.id,
    userName: user.name,
    userType: user.userType,
    country: 'Germany',
    countryCode: 'DE',
    zoneCode: '49',
    phone: '15550100',
    email: 'me@home.example',
    certificationLevel: user.userType === 5 ? null : 2,
  }),
  'POST /app_api/login/loginStatus': ({ user }) => user.token,
} satisfies Answers
