import type { Answers } from '../types.ts'

export default {
  'GET /helvan/v1/user/userInfo': ({ user }) => ({
    ...{ userId: user.id, userName: user.name, userType: user.userType },
    ...{ country: 'Germany', countryCode: 'DE' },
  }),
  'POST /app_api/login/loginStatus': ({ user }) => user.token,
} satisfies Answers
