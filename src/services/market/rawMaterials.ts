/** The raw-material market with its objections. */
import type { Fields } from '@/services/fields'
import { transactions } from '@/services/transactions'
import { CMD, POST } from '@/services/transports/http'

export const rawMaterials = {
  ...transactions(CMD, {
    addRawMaterialList: 'B2CV230001',
    /** Its `data` is Base64 text of {count, data}. */
    queryRawMaterialList: 'B2CV230002',
    /** Takes a listing off the shelf and puts it back on. */
    takeDownRawMaterailList: 'B2CV211010',
    handleRawMaterialSubmit: 'B2CV222001',
    handleSaleDeliver: 'B2CV2220014',

    handleApplyObjection: 'B2CV230007',
    queryObjectionDetail: 'B2CV230008',
    handlePassObjection: 'B2CV230009',
    handleCancelObjection: 'B2CV230010',
    queryObjectionList: 'B2CV230011',
  }),

  getRawMaterialCost: (take: Fields<'GOODS_ID' | 'STOCKNUM'>, isWanted: () => boolean) =>
    POST('B2CV230012', take, { loading: true, isWanted }),
}
