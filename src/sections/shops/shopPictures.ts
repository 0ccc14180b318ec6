import { getFullDate } from '@/common/dates'
import { pictureOf } from '@/common/goods'
import { tradingFiles } from '@/components/files/uploads'
import type { FileService } from '@/components/files/uploads'

/** The pictures of shops lie under the day of their upload, and everybody may read them. */
export function shopPictures(kind: 'SHOP_LOGO' | 'SHOP_MPIC'): FileService {
  return {
    send(file, onProgress) {
      const today = getFullDate()
      return tradingFiles(kind, { MODULE: '20063', DATE: today, ORDERKEY: today }).send(
        file,
        onProgress,
      )
    },
    addressOf: pictureOf,
  }
}
