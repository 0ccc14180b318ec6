/** Fields that the records of the industry and investment services have in common. */
import type { ServerRecord } from '@/common/records'

/** The entries of a field that joins several by ",". */
export const entriesOf = (joined: unknown) =>
  String(joined ?? '')
    .split(',')
    .filter(Boolean)

export const regionOf = ({ province, city, area }: ServerRecord) => [province, city, area].join('')
