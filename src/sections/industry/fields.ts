/** Fields that the records of the industry and investment services have in common. */

/** The names of province, city and county. */
export interface Region {
  province?: string
  city?: string
  area?: string
}

export const regionOf = ({ province, city, area }: Region) => [province, city, area].join('')
