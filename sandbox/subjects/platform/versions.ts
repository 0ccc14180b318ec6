import type { Subject } from '../../frame.ts'

export const versions: Subject = {
  transactions: {
    /** The installed version is always the latest; `/sandbox/next` offers another one. */
    MO0024: () => ({ code: '0' }),
  },
}
