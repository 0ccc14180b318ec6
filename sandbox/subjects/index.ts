import type { Subject } from '../frame.ts'
import { accounts } from './accounts.ts'
import { areas } from './areas.ts'
import { banks } from './banks.ts'
import { captcha } from './captcha.ts'
import { members } from './members.ts'
import { signIn } from './signIn.ts'
import { smsCodes } from './smsCodes.ts'
import { versions } from './versions.ts'

export const subjects: Subject[] = [
  accounts,
  areas,
  banks,
  captcha,
  members,
  signIn,
  smsCodes,
  versions,
]
