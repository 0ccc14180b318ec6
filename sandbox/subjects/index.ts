import type { Subject } from '../frame.ts'
import { accounts } from './accounts.ts'
import { addresses } from './addresses.ts'
import { agreements } from './agreements.ts'
import { areas } from './areas.ts'
import { banks } from './banks.ts'
import { captcha } from './captcha.ts'
import { categories } from './categories.ts'
import { dictionaries } from './dictionaries.ts'
import { files } from './files.ts'
import { industryRecords } from './industryRecords.ts'
import { investment } from './investment.ts'
import { listings } from './listings.ts'
import { maps } from './maps.ts'
import { members } from './members.ts'
import { memberships } from './memberships.ts'
import { monitorPoints } from './monitorPoints.ts'
import { operators } from './operators.ts'
import { shops } from './shops.ts'
import { signIn } from './signIn.ts'
import { smsCodes } from './smsCodes.ts'
import { versions } from './versions.ts'

export const subjects: Subject[] = [
  accounts,
  addresses,
  agreements,
  areas,
  banks,
  captcha,
  categories,
  dictionaries,
  files,
  industryRecords,
  investment,
  listings,
  maps,
  members,
  memberships,
  monitorPoints,
  operators,
  shops,
  signIn,
  smsCodes,
  versions,
]
