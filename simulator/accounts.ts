export interface Account {
  /** Also the token of its session. */
  token: string
  id: string
  name: string
  /** 5 is an owner, all others are installers or service staff. */
  userType: number
}

export const accounts = [
  { token: 'owner', id: '1000000000000000101', name: 'Owner', userType: 5 },
  { token: 'installer', id: '1000000000000000202', name: 'Installer, 10,000 sites', userType: 3 },
] satisfies Account[]

export const accountOf = (token: unknown): Account => accounts.find((a) => a.token === token) ?? accounts[0]!
