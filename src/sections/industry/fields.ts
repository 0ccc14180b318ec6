/** Fields that the records of the industry and investment services have in common. */
import type { ServerRecord } from '@/common/records'

export const regionOf = ({ province, city, area }: ServerRecord) => [province, city, area].join('')
